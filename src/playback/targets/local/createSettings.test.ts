import { expect, it } from 'vitest';
import { createTestItem as film } from '../../testing/createTestItem';
import { openPlayback } from '../../testing/openPlayback';

it('shows subtitles as the user wants them until another film is chosen, also with another player', async () => {
  const { playback, player, ...app } = openPlayback([film('Salt'), film('Comet')]);
  await playback.resize({ width: 2000, height: 1000 }, 2);
  await app.play(['Salt']);
  await playback.setSubtitleScaleFactor(1.5);
  await playback.setSubtitleDelay(-1500);
  await playback.setSubtitleOffset({ dx: 0, dy: -50 });
  const wanted = { 'sub-scale': 2, 'sub-delay': -1.5 };
  expect(player.settings).toMatchObject(wanted);
  expect(player.view).toEqual({ width: 2000, height: 1000, fit: 'contain', subtitleShift: -0.1, covered: 0 });

  player.settings = {};
  player.view = undefined;
  player.crash();
  await app.pass(100);
  expect(player.settings).toMatchObject(wanted);
  expect(player.view).toMatchObject({ subtitleShift: -0.1, covered: 0 });

  await app.play(['Comet']);
  expect(player.settings).toMatchObject({ 'sub-scale': 1, 'sub-delay': 0 });
  expect(player.view).toMatchObject({ subtitleShift: 0 });
});

it('plays songs as they were made, whatever speed the film before had', async () => {
  const { playback, player, ...app } = openPlayback([
    film('Salt'),
    film('Tide', { Type: 'Audio', MediaType: 'Audio' }),
  ]);
  await app.play(['Salt']);
  await playback.setSpeed(1.5);
  expect(player.settings.speed).toBe(1.5);
  await app.play(['Tide']);
  expect(player.settings.speed).toBe(1);
});

it('tells what really sounds and how the picture is really drawn', async () => {
  const { playback, player, ...app } = openPlayback([film('Salt'), film('Comet')]);
  const look = () => [app.get(playback.audioDeviceAtom)?.name, app.get(playback.toneMappingAtom)];
  await app.play(['Salt']);
  player.plugIn('speakers', 'headphones');
  await playback.setAudioDevice('headphones');
  await playback.setToneMapping('spline');
  expect(look()).toEqual(['headphones', 'hable']);
  await expect(playback.setAudioDevice('radio')).rejects.toThrow();
  expect(look()).toEqual(['headphones', 'hable']);
  player.change({ 'current-ao': 'null' });
  expect(look()[0]).toBeUndefined();

  await app.play(['Comet']);
  expect(look()[1]).toBe('auto');
});
