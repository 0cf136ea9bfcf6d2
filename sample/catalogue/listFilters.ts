import type { Query } from '../server/Query';
import { createFilter } from './createFilter';
import type { Reader } from './Reader';
import type { Named, Title } from './Title';

/** The values that the titles of a library have, to choose from. */
export function listFilters(titles: Title[]) {
  const unique = (values: (string | undefined)[]) => [...new Set(values)].filter(value => value !== undefined).sort();
  return {
    Genres: unique(titles.flatMap(({ Genres = [] }) => Genres)),
    Tags: unique(titles.flatMap(({ Tags = [] }) => Tags)),
    OfficialRatings: unique(titles.map(({ OfficialRating }) => OfficialRating)),
    Years: [...new Set(titles.map(({ ProductionYear }) => ProductionYear))]
      .filter(year => year !== undefined)
      .sort((a, b) => a - b),
  };
}

const MUSIC = ['Audio', 'MusicAlbum', 'MusicArtist', 'MusicVideo'];

/** The same with ids, and with languages. Genres of music only for a question about one kind of it. */
export function listNamedFilters(query: Query, titles: Title[]) {
  const [kind = '', ...others] = query.words('includeItemTypes');
  const isAboutMusic = MUSIC.includes(kind) && others.length === 0;
  const genres = new Map<string, Named>();
  for (const { Type, GenreItems = [] } of titles) {
    if (MUSIC.includes(Type) === isAboutMusic) for (const genre of GenreItems) genres.set(genre.Id, genre);
  }
  return {
    Genres: [...genres.values()].sort((a, b) => (a.Name < b.Name ? -1 : 1)),
    Tags: listFilters(titles).Tags,
    AudioLanguages: listLanguages(titles, 'Audio'),
    SubtitleLanguages: listLanguages(titles, 'Subtitle'),
  };
}

function listLanguages(titles: Title[], type: string) {
  const names = new Map<string, string>();
  for (const { Type, Language, LocalizedLanguage } of titles.flatMap(({ MediaStreams = [] }) => MediaStreams)) {
    if (Type === type && Language) names.set(Language, `${LocalizedLanguage ?? Language} (${Language})`);
  }
  return [...names].map(([Value, Name]) => ({ Name, Value })).sort((a, b) => (a.Name < b.Name ? -1 : 1));
}

/** Without a library only the views themselves are looked at, which have no values. */
export function findFiltered(query: Query, reader: Reader, everywhere: boolean): Title[] {
  const parentId = query.id('parentId');
  const { catalogue } = reader;
  const scope = parentId ? catalogue.below(parentId) : everywhere ? catalogue.titles : [];
  return scope.filter(createFilter(query, reader));
}
