import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeAll, expect, it } from 'vitest';
import type { Item, Library } from '../catalogue/Library';
import { readRecorded } from '../recorded/readRecorded';
import { buildLibrary } from './buildLibrary';
import type { MediaSource } from './describeMedia';
import { addCollection } from './films/addCollection';
import { addFilms } from './films/addFilms';
import { FILMS, type Film } from './films/films';

/** Shortened: films with files beside them, with many tracks, and in two parts. */
const FEW = FILMS.filter(({ art }) => ['salt-lantern', 'last-tram', 'sixteen-winters'].includes(art)).map(
  (film): Film => ({ ...film, versions: undefined, chapters: film.chapters.slice(0, 2) }),
);
const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
const build = (titles = 0) =>
  buildLibrary(folder, { titles, parts: [(workshop, add) => addFilms(workshop, add, FEW), addCollection] });

let library: Library;
beforeAll(async () => {
  library = await build();
  return () => rmSync(folder, { recursive: true });
});

const film = (name: string) => library.items.find(({ Name, Type }) => Name === name && Type === 'Movie')!;
const sourcesOf = (item: Item) => (item.MediaSources as MediaSource[] | undefined) ?? [];
const codecsOf = (item: Item) => sourcesOf(item).flatMap(source => source.MediaStreams.map(({ Codec }) => Codec));

it('has films with all their tracks and parts', () => {
  expect(codecsOf(film('The Salt Lantern'))).toEqual(['subrip', 'subrip', 'h264', 'aac']);
  const tracks = ['h264', 'aac', 'aac', 'aac', 'subrip', 'subrip', 'ass', 'PGSSUB'];
  expect(codecsOf(film('The Last Tram to Velm'))).toEqual(tracks);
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

it('tells of a film and its file what a real server tells', () => {
  const recorded = readRecorded('answers/item-movie-later.json') as Item;
  const made = { ...film('The Salt Lantern'), ServerId: '' }; // which each server has from itself
  const namesOf = (value: object) => Object.keys(value).sort();
  expect(namesOf(made)).toEqual(expect.arrayContaining(namesOf(recorded)));
  const [ours, theirs] = [sourcesOf(made)[0]!, sourcesOf(recorded)[0]!];
  expect(namesOf(ours)).toEqual(namesOf(theirs));
  ours.MediaStreams.slice(0, 4).forEach((stream, index) => {
    expect(stream).toMatchObject(kindsOf(theirs.MediaStreams[index]));
  });
});

it('can be filled up for measuring, with titles and ids that are all different', async () => {
  const { items, views } = await build(10_000);
  const copies = items.filter(({ ParentId }) => ParentId === views.find(({ Name }) => Name === 'Film archive')?.Id);
  expect(new Set(copies.map(({ Name }) => Name)).size).toBe(10_000);
  expect(new Set(items.map(({ Id }) => Id)).size).toBe(items.length);
});

/** The same shape, with the kind of value in place of each value. */
function kindsOf(value: unknown): object {
  if (typeof value !== 'object') return expect.any(Object(value).constructor);
  return Object.fromEntries(Object.entries(value as object).map(([name, inner]) => [name, kindsOf(inner)]));
}
