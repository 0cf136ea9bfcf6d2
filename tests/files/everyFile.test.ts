import { expect, it } from 'vitest';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { openPage } from '../openPage';
import { choose } from '../player/choose';
import { focusControl } from '../player/focusControl';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { waitForHome } from '../servers/waitForHome';
import { startApp } from '../startApp';
import { watchPlayer } from './watchPlayer';

/** What has to be decoded of each. */
const FILMS = {
  'Ochre Hour': 'hevc aac',
  'Meridian Nine': 'av1 opus',
  'Velvet Static': 'vp9 opus',
  'Kestrel Road': 'h264 dts',
  'Fathom Line': 'h264 ac3',
  'Half a Piano': 'h264 flac',
  Brackwater: 'mpeg2video ac3',
  'Concerto for Two Thieves': 'h264 alac',
};
const SONGS = {
  'String Quartet No. 2 in D minor, Op. 14: I. The Red Room. Allegro ma non troppo': 'alac',
  'Paper Moons': 'flac',
  Index: 'opus',
  'Cal y Mar': 'vorbis',
  Upward: 'aac',
  'Junction One': 'mp3',
};
const MOST_BYTES_OF_NOTHING = 50_000; // a black picture has 4,000

it('plays every kind of film and song, in each language, with all kinds of subtitles', async () => {
  const { server, play, pauseAt, jumpTo, choose, player, dialog, takePicture, takeStill } = await openLibrary();
  for (const [name, codecs] of Object.entries(FILMS)) {
    await play(name, 4);
    expect(listCodecs(), name).toBe(codecs);
    expect((await takePicture()).length, name).toBeGreaterThan(MOST_BYTES_OF_NOTHING);
  }
  for (const [name, codec] of Object.entries(SONGS)) {
    await play(name, 4);
    expect(listCodecs(), name).toBe(codec);
  }

  await play('The Last Tram to Velm', 28);
  const { starts } = player;
  for (const [language, code] of Object.entries({ English: 'eng', French: 'fre', German: 'ger' })) {
    await choose('Audio', language);
    await expect.poll(() => listSelected('audio').map(({ lang }) => lang)).toEqual([code]);
  }
  expect(player.starts).toBe(starts); // the film went on meanwhile

  await pauseAt(29);
  await choose('Subtitles', 'German');
  await dialog.getByText('Noch nicht.').waitFor();
  for (const [drawn, seconds] of [
    ['Styled', 29],
    ['French', 33],
  ] as const) {
    await jumpTo(seconds);
    await choose('Subtitles', 'Disabled');
    await expect.poll(() => listSelected('sub')).toEqual([]);
    const plain = await takeStill();
    const isPlain = async () => plain.equals(await takePicture());
    await choose('Subtitles', drawn);
    await expect.poll(isPlain, { message: drawn }).toBe(false);
    await choose('Subtitles', 'Disabled');
    await expect.poll(isPlain, { message: `no longer ${drawn}` }).toBe(true);
  }

  await play('The Salt Lantern', 33); // its subtitles are files of their own
  await pauseAt(35);
  await dialog.getByText('This is my handwriting.').waitFor();
  server.misbehave({ delayMs: 1000, at: '/Subtitles/' });
  await choose('Subtitles', 'German');
  await choose('Subtitles', 'Disabled');
  await expect.poll(() => player.state['track-list']!.filter(({ external }) => external).length).toBe(2);
  await expect.poll(() => listSelected('sub')).toEqual([]);
  await choose('Subtitles', 'German');
  await dialog.getByText('Neunter April').waitFor();

  function listSelected(kind?: string) {
    return player.state['track-list']!.filter(({ type, selected }) => selected && type === (kind ?? type));
  }
  function listCodecs() {
    return listSelected()
      .filter(({ type }) => type !== 'sub')
      .map(({ codec }) => codec)
      .join(' ');
  }
});

async function openLibrary() {
  const library = await buildLibrary(findCacheFolder());
  const server = await startTestServer({ library });
  const page = await openPage({ viewport: { width: 1280, height: 720 } });
  const player = watchPlayer(page);
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  await waitForHome(page);
  const dialog = page.getByRole('dialog').first(); // a panel may be on its way out
  return {
    server,
    player,
    dialog,
    /** As another app of the user asks for it, until it has moved on from there. */
    async play(name: string, seconds: number) {
      const { Id } = library.items.find(({ Name }) => Name === name)!;
      const { starts } = player;
      const ask = () => server.tell('Play', { ItemIds: [Id], StartPositionTicks: seconds * 10_000_000 });
      const readSeconds = () => {
        if (player.starts === 0) ask(); // it hears that once it has its connection
        return player.starts > starts ? (player.state['time-pos'] ?? 0) : 0;
      };
      if (starts > 0) ask();
      await expect.poll(readSeconds, { timeout: 30_000, message: name }).toBeGreaterThan(seconds + 0.1);
    },
    async pauseAt(seconds: number) {
      await dialog.press(' ');
      await dialog.getByRole('button', { name: 'Play', exact: true }).waitFor();
      await jumpTo(seconds);
    },
    jumpTo,
    choose: (menu: string, entry: string) => choose(page, menu, entry),
    takePicture,
    /** Once the film has come to rest after a jump. */
    async takeStill() {
      let picture = await takePicture();
      const isStill = async () => {
        const before = picture;
        picture = await takePicture();
        return picture.equals(before);
      };
      await expect.poll(isStill, { interval: 300 }).toBe(true);
      return picture;
    },
  };

  /** Without what lies over it. */
  function takePicture() {
    return dialog.locator('video').screenshot({ style: 'dialog > :not(video) { visibility: hidden !important }' });
  }

  async function jumpTo(seconds: number): Promise<void> {
    const slider = dialog.getByRole('slider', { name: 'Position' });
    await focusControl(dialog, slider);
    await slider.fill(String(seconds));
    await slider.press('Shift'); // it jumps when a key is let go
    await expect.poll(() => player.state['time-pos']).toBeCloseTo(seconds, 0);
  }
}
