import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeAll, expect, it } from 'vitest';
import type { Item, Library } from '../catalogue/Library';
import { buildLibrary, findCacheFolder } from '.';
import type { MediaSource } from './describeMedia';

const RECORDED = new URL('../../../shared/fixtures/answers/', import.meta.url);

let library: Library;
beforeAll(async () => {
  library = await buildLibrary(findCacheFolder());
}, 300_000); // the first time, on a busy machine

const film = (name: string) => library.items.find(({ Name, Type }) => Name === name && Type === 'Movie')!;
const sourcesOf = (item: Item) => (item.MediaSources as MediaSource[] | undefined) ?? [];
const codecsOf = (item: Item) => sourcesOf(item).flatMap(source => source.MediaStreams.map(({ Codec }) => Codec));

it('has a film for each kind of file that a player must cope with', () => {
  const kinds = {
    'The Salt Lantern': ['subrip', 'subrip', 'h264', 'aac', 'subrip', 'subrip', 'h264', 'aac'],
    'The Last Tram to Velm': ['h264', 'aac', 'aac', 'aac', 'subrip', 'subrip', 'ass', 'PGSSUB'],
    'Meridian Nine': ['av1', 'opus'],
    'Ochre Hour': ['hevc', 'aac'],
    'Velvet Static': ['vp9', 'opus'],
    Brackwater: ['mpeg2video', 'ac3'],
    'Kestrel Road': ['h264', 'dts'],
    'Half a Piano': ['h264', 'flac'],
    'Concerto for Two Thieves': ['h264', 'alac'],
  };
  expect(Object.fromEntries(Object.keys(kinds).map(name => [name, codecsOf(film(name))]))).toEqual(kinds);
  expect(film('Sixteen Winters').PartCount).toBe(2);
});

it('has every file, picture and time line that its titles tell of', () => {
  for (const item of [...library.views, ...library.items, ...library.artists, ...library.people, ...library.genres]) {
    const { images = {}, trickplay } = library.extras[item.Id] ?? {};
    const tags = { ...(item.ImageTags as object), ...((item.BackdropImageTags as string[])[0] && { Backdrop: 1 }) };
    const files = [
      ...sourcesOf(item).map(({ Path }) => Path),
      ...Object.keys(tags).map(kind => images[kind]?.[0] ?? `${item.Name} has no ${kind}`),
      ...(item.Trickplay ? [join(trickplay!, '0.jpg')] : []),
    ];
    expect(files.filter(file => !existsSync(file))).toEqual([]);
  }
});

it.skipIf(!existsSync(RECORDED))('tells of a film and its file what a real server tells', () => {
  const recorded = JSON.parse(readFileSync(new URL('item-movie-later.json', RECORDED), 'utf8')) as Item;
  const made = film('The Salt Lantern');
  const namesOf = (value: object) => Object.keys(value).sort();
  expect(namesOf(made)).toEqual(expect.arrayContaining(namesOf(recorded)));
  const [ours, theirs] = [sourcesOf(made)[0]!, sourcesOf(recorded)[0]!];
  expect(namesOf(ours)).toEqual(namesOf(theirs));
  ours.MediaStreams.slice(0, 4).forEach((stream, index) => {
    expect(stream).toMatchObject(kindsOf(theirs.MediaStreams[index]));
  });
});

it('can be filled up for measuring, with titles and ids that are all different', async () => {
  const { items, views } = await buildLibrary(findCacheFolder(), { titles: 10_000 });
  const copies = items.filter(({ ParentId }) => ParentId === views.find(({ Name }) => Name === 'Film archive')?.Id);
  expect(new Set(copies.map(({ Name }) => Name)).size).toBe(10_000);
  expect(new Set(items.map(({ Id }) => Id)).size).toBe(items.length);
});

/** The same shape, with the kind of value in place of each value. */
function kindsOf(value: unknown): object {
  if (typeof value !== 'object') return expect.any(Object(value).constructor);
  return Object.fromEntries(Object.entries(value as object).map(([name, inner]) => [name, kindsOf(inner)]));
}
