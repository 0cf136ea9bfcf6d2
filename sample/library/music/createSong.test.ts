import { expect, it } from 'vitest';
import { makeTestFolder } from '../../../src/storage/makeTestFolder';
import type { Item } from '../../catalogue/Library';
import { readRecorded } from '../../recorded/readRecorded';
import { describeEach } from '../describePictures';
import { findSource } from '../findSource';
import { Workshop } from '../Workshop';
import { ALBUMS } from './albums';
import { composeSong } from './composeSong';
import { createSong } from './createSong';

it('tells all that a real server tells about a song', async () => {
  const workshop = new Workshop(makeTestFolder());
  const album = ALBUMS.find(({ format }) => format === 'flac')!;
  const [cover] = await describeEach(workshop, [findSource(`art/${album.cover}`)]);
  const { item, extras } = await createSong(workshop, album, cover!, 0, 0);

  const song: Item = readRecorded('answers/item-song.json');
  const made = { ...item, ServerId: '' }; // which each server has from itself
  expect(Object.keys(made)).toEqual(expect.arrayContaining(Object.keys(song)));
  const [source, realSource] = [item, song].map(({ MediaSources }) => (MediaSources as Item[])[0]!);
  expect(Object.keys(source!).sort()).toEqual(Object.keys(realSource!).sort());
  const streams = source!.MediaStreams as { Type: string }[];
  expect(streams.map(({ Type }) => Type)).toEqual(['Audio', 'EmbeddedImage', 'Lyric']);
  expect(extras.lyrics!.at(-1)!.Start).toBeLessThan(Number(item.RunTimeTicks));
});

it('has a line of melody for each line of words', () => {
  for (const album of ALBUMS) {
    for (const { name, words } of album.discs.flat()) {
      const { phrasesAtSeconds } = composeSong(`${album.name}: ${name}`, album.style);
      if (words?.timed) expect(phrasesAtSeconds.length, name).toBeGreaterThanOrEqual(words.lines.length);
    }
  }
});
