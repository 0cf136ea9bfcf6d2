import type { Query } from '../server/Query';
import { testNames } from './createFilter';
import { isFavorite } from './marks';
import type { Reader } from './Reader';
import { sortTitles } from './sortTitles';
import type { Named, Title } from './Title';

/** People, genres, studios and artists that titles name, where these lie in the asked part of the library. */
export function findNamed(
  all: Title[],
  read: (title: Title) => Named[] | undefined,
  query: Query,
  reader: Reader,
): Title[] {
  const { catalogue } = reader;
  const parentId = query.id('parentId');
  const types = new Set(query.words('includeItemTypes'));
  const excluded = new Set(query.words('excludeItemTypes'));
  const used = new Set<string>();
  for (const title of parentId ? catalogue.below(parentId) : catalogue.titles) {
    if ((types.size > 0 && !types.has(title.Type)) || excluded.has(title.Type)) continue;
    const named = read(title);
    if (named?.length && reader.canSee(title)) for (const { Id } of named) used.add(Id);
  }

  const favorite = query.flag('isFavorite') ?? (query.words('filters').includes('IsFavorite') || undefined);
  const tests = testNames(query);
  const found = all.filter(
    title =>
      used.has(title.Id) &&
      (favorite === undefined || isFavorite(title, reader) === favorite) &&
      tests.every(test => test(title)),
  );
  return sortTitles(found, query, reader);
}

export const isMusic = ({ Type }: Title) => ['Audio', 'MusicAlbum', 'MusicArtist', 'MusicVideo'].includes(Type);
