import { join } from 'node:path';
import { expect, it } from 'vitest';
import type { Item, Library } from '../../sample/catalogue/Library';
import type { MediaSource, MediaStream } from '../../sample/playback/MediaSource';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { watchPlayer } from '../files/watchPlayer';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { choose } from './choose';
import { createLibrary } from './createLibrary';
import { jumpTo } from './jumpTo';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('loses nothing of what the user does while a film is on its way', async () => {
  const library = await makeFilmInTwoLanguages(makeTestFolder());
  const { server, page, player } = await openLibrary(library);
  const dialog = page.getByRole('dialog');

  server.misbehave({ delayMs: 1000, at: '/stream' });
  await playAll(page, server, library);
  await jumpTo(dialog, 30);
  await expect.poll(() => player.state['time-pos']).toBeGreaterThan(30.1);

  server.misbehave({ delayMs: 1000, at: '/PlaybackInfo' });
  await choose(page, 'Settings', 'Quality', '360p - 420 kbps');
  await dialog.press(' ');
  await dialog.getByRole('button', { name: 'Play', exact: true }).waitFor();
  await expect.poll(() => player.starts).toBe(2);
  expect(player.state.pause).toBe(true);

  await choose(page, 'Audio', 'English');
  await choose(page, 'Audio', 'French');
  const listTracks = () =>
    server.received.flatMap(({ path }) => /master\.m3u8.*AudioStreamIndex=(\d)/.exec(path)?.[1] ?? []);
  await expect.poll(() => listTracks().join('')).toMatch(/12+$/);
});

it('goes on in the language that the user has changed to, however the next file counts its sounds', async () => {
  const library = await makeFilmInTwoLanguages(makeTestFolder());
  const [film] = library.items as [Item];
  const [source] = film.MediaSources as [MediaSource];
  const [video, english, french] = source.MediaStreams as [MediaStream, MediaStream, MediaStream];
  const Id = '2'.repeat(32);
  const others = [video, { ...french, Index: 1 }, { ...english, Index: 2 }];
  library.items.push({ ...film, Id, Name: 'Sequel', MediaSources: [{ ...source, Id, MediaStreams: others }] });
  const { server, page, player } = await openLibrary(library);
  await playAll(page, server, library);
  const dialog = page.getByRole('dialog');
  await choose(page, 'Audio', 'French');
  const findSound = () => player.state['track-list']?.find(({ type, selected }) => type === 'audio' && selected)?.id;
  await expect.poll(findSound).toBe(2);

  await dialog.getByRole('button', { name: 'Next', exact: true }).press('Enter');
  await page.getByRole('dialog', { name: 'Sequel' }).waitFor();
  await expect.poll(findSound).toBe(1);

  // Whoever only passes by leaves the place from another evening as it was.
  await dialog.getByRole('button', { name: 'Previous' }).press('Enter');
  await expect.poll(findSound).toBe(2);
  const ends = server.received.filter(({ path }) => path.endsWith('/Playing/Stopped'));
  const seconds = ends.map(({ body }) => Number((body as { PositionTicks: number }).PositionTicks) / 10_000_000);
  expect(seconds.filter(each => each < 1)).toEqual([]);
});

async function openLibrary(library: Library) {
  const server = await startTestServer({ library });
  const page = await openPage({ viewport: { width: 1440, height: 900 } });
  const player = watchPlayer(page);
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  return { server, page, player };
}

async function makeFilmInTwoLanguages(folder: string) {
  const tones = ['-f', 'lavfi', '-i', 'sine=d=90', '-map', '0', '-map', '1', '-map', '1'];
  const Path = await makeMedia(
    join(folder, 'Film.mkv'),
    'testsrc2=s=640x360:r=10:d=90',
    ...tones,
    '-preset',
    'ultrafast',
  );
  const library = createLibrary([{ Name: 'Film', Path, seconds: 90 }]);
  const [source] = library.items[0]!.MediaSources as [MediaSource];
  source.Bitrate = 8_000_000;
  const sound = { Type: 'Audio', Codec: 'vorbis', Channels: 1 } as const;
  source.MediaStreams.push(
    { ...sound, Index: 1, DisplayTitle: 'English' },
    { ...sound, Index: 2, DisplayTitle: 'French' },
  );
  return library;
}
