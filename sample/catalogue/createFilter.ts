import type { Query } from '../server/Query';
import { Refusal } from '../server/Refusal';
import { cleanText } from './cleanText';
import { createSortName } from './createSortName';
import { isBegun, isFavorite, isPlayed } from './marks';
import { parentalAge } from './parentalAge';
import type { Reader } from './Reader';
import type { Named, Title } from './Title';

type Test = (title: Title) => boolean;

/** Questions that are answered with yes or no, by the parameter that asks them. */
const FLAGS: Record<string, (title: Title, reader: Reader) => boolean> = {
  isPlayed,
  isFavorite,
  isHd: ({ Width = 0 }) => Width >= 1200 && Width < 3800,
  is4K: ({ Width = 0 }) => Width >= 3800,
  is3D: title => title.Video3DFormat !== undefined,
  hasSubtitles: title => title.HasSubtitles ?? false,
  hasTrailer: title => Boolean(title.LocalTrailerCount || title.RemoteTrailers?.length),
  hasSpecialFeature: title => Boolean(title.SpecialFeatureCount),
  hasThemeSong: () => false,
  hasThemeVideo: () => false,
  hasOverview: title => Boolean(title.Overview),
  hasOfficialRating: title => Boolean(title.OfficialRating),
  hasParentalRating: title => Boolean(title.OfficialRating),
  hasImdbId: title => Boolean(title.ProviderIds?.Imdb),
  hasTmdbId: title => Boolean(title.ProviderIds?.Tmdb),
  hasTvdbId: title => Boolean(title.ProviderIds?.Tvdb),
  isMissing: title => title.LocationType === 'Virtual',
  isUnaired: title => (title.PremiereDate ?? '') > new Date().toISOString(),
  isMovie: title => title.Type === 'Movie',
  isSeries: title => title.Type === 'Series',
};

/** Values of "filters". */
const MARKS: Record<string, (title: Title, reader: Reader) => boolean> = {
  isplayed: isPlayed,
  isunplayed: (title, reader) => !isPlayed(title, reader),
  isfavorite: isFavorite,
  isfavoriteorlikes: isFavorite,
  isresumable: isBegun,
  isfolder: title => title.IsFolder ?? false,
  isnotfolder: title => !title.IsFolder,
  likes: () => false,
  dislikes: () => false,
};

const namesOf = (named: Named[] = []) => named.map(({ Name }) => Name);
const idsOf = (named: Named[] = []) => named.map(({ Id }) => Id);
const languagesOf = (title: Title, type: string) =>
  title.MediaStreams?.filter(({ Type }) => Type === type).map(({ Language }) => Language) ?? [];

/** Parameters that list values, any of which will do. */
const CHOICES: Record<string, (title: Title) => unknown[]> = {
  ids: title => [title.Id],
  includeItemTypes: title => [title.Type],
  mediaTypes: title => [title.MediaType],
  videoTypes: title => [title.VideoType],
  locationTypes: title => [title.LocationType],
  seriesStatus: title => [title.Status],
  imageTypes: title => [
    ...Object.keys(title.ImageTags ?? {}),
    ...(title.BackdropImageTags?.length ? ['Backdrop'] : []),
  ],
  genres: title => title.Genres ?? [],
  genreIds: title => idsOf(title.GenreItems),
  studios: title => namesOf(title.Studios),
  studioIds: title => idsOf(title.Studios),
  officialRatings: title => [title.OfficialRating],
  tags: title => title.Tags ?? [],
  years: title => [title.ProductionYear],
  indexNumber: title => [title.IndexNumber],
  parentIndexNumber: title => [title.ParentIndexNumber],
  person: title => namesOf(title.People),
  artists: title => [...(title.Artists ?? []), title.AlbumArtist],
  artistIds: title => [...idsOf(title.ArtistItems), ...idsOf(title.AlbumArtists)],
  albumArtistIds: title => idsOf(title.AlbumArtists),
  contributingArtistIds: title => idsOf(title.ArtistItems).filter(id => !idsOf(title.AlbumArtists).includes(id)),
  albums: title => [title.Album],
  albumIds: title => [title.AlbumId],
  audioLanguages: title => languagesOf(title, 'Audio'),
  subtitleLanguages: title => languagesOf(title, 'Subtitle'),
};

const EXCLUSIONS: Record<string, (title: Title) => unknown[]> = {
  excludeItemIds: CHOICES.ids!,
  excludeItemTypes: CHOICES.includeItemTypes!,
  excludeLocationTypes: CHOICES.locationTypes!,
  excludeArtistIds: CHOICES.artistIds!,
};

/** Least and greatest values, also of dates. */
const RANGES: Record<string, (title: Title) => number | undefined> = {
  CommunityRating: title => title.CommunityRating,
  CriticRating: title => title.CriticRating,
  Width: title => title.Width,
  Height: title => title.Height,
};

/** Whether a title is what the query looks for. Combinations that can't be are refused. */
export function createFilter(query: Query, reader: Reader): Test {
  const tests: Test[] = [reader.canSee, ...testNames(query)];

  for (const [name, test] of Object.entries(FLAGS)) {
    const wanted = query.flag(name);
    if (wanted !== undefined) tests.push(title => test(title, reader) === wanted);
  }

  const marks = new Set(query.words('filters').map(mark => mark.toLowerCase()));
  const opposites = [
    ['isplayed', 'isunplayed'],
    ['likes', 'dislikes'],
  ];
  if (opposites.some(pair => pair.every(mark => marks.has(mark)))) throw Refusal.error(400);
  for (const mark of marks) {
    const test = MARKS[mark];
    if (test) tests.push(title => test(title, reader));
  }

  for (const [name, read] of Object.entries(CHOICES)) {
    const wanted = readValues(query, name);
    if (wanted.size > 0) tests.push(title => read(title).some(value => isAmong(wanted, value)));
  }
  for (const [name, read] of Object.entries(EXCLUSIONS)) {
    const unwanted = readValues(query, name);
    if (unwanted.size > 0) tests.push(title => !read(title).some(value => isAmong(unwanted, value)));
  }
  tests.push(...testPeople(query), ...testRanges(query));
  return title => tests.every(test => test(title));
}

/** The text of a search, and the letters of an index. */
export function testNames(query: Query): Test[] {
  const tests: Test[] = [];
  const searched = cleanText(query.text('searchTerm') ?? '');
  if (searched) tests.push(title => cleanText(title.Name).includes(searched));

  const [start, from, before] = ['nameStartsWith', 'nameStartsWithOrGreater', 'nameLessThan'].map(name =>
    query.text(name)?.toLowerCase(),
  );
  const nameOf = (title: Title) => title.SortName ?? createSortName(title.Name);
  if (start) tests.push(title => nameOf(title).startsWith(start));
  if (from) tests.push(title => nameOf(title) >= from);
  if (before) tests.push(title => nameOf(title) < before);
  return tests;
}

function testPeople(query: Query): Test[] {
  const ids = new Set(query.ids('personIds'));
  const types = new Set(query.words('personTypes'));
  if (ids.size === 0) return [];
  return [title => title.People?.some(({ Id, Type }) => ids.has(Id) && (!types.size || types.has(Type))) ?? false];
}

function testRanges(query: Query): Test[] {
  const tests: Test[] = [];
  for (const [name, read] of Object.entries(RANGES)) {
    const [least, greatest] = [query.number(`min${name}`), query.number(`max${name}`)];
    if (least !== undefined) tests.push(title => (read(title) ?? Number.NEGATIVE_INFINITY) >= least);
    if (greatest !== undefined) tests.push(title => (read(title) ?? Number.POSITIVE_INFINITY) <= greatest);
  }
  const [first, last] = [query.date('minPremiereDate'), query.date('maxPremiereDate')];
  if (first) tests.push(({ PremiereDate }) => PremiereDate !== undefined && new Date(PremiereDate) >= first);
  if (last) tests.push(({ PremiereDate }) => PremiereDate !== undefined && new Date(PremiereDate) <= last);

  const [youngest, oldest] = ['minOfficialRating', 'maxOfficialRating'].map(name =>
    parentalAge({ Id: '', Name: '', Type: '', OfficialRating: query.text(name) }),
  );
  if (youngest !== undefined) tests.push(title => (parentalAge(title) ?? -1) >= youngest);
  if (oldest !== undefined) tests.push(title => (parentalAge(title) ?? 0) <= oldest);
  return tests;
}

/** Names can hold a comma. */
function readValues(query: Query, name: string): Set<unknown> {
  if (/ids$/i.test(name)) return new Set(query.ids(name));
  const named = ['genres', 'studios', 'officialRatings', 'tags', 'person', 'artists', 'albums'].includes(name);
  const values = named ? query.texts(name) : query.words(name);
  return new Set([...values, ...values.map(value => value.toLowerCase())]);
}

/** Without regard to case; most are written as they should be, and found at once. */
function isAmong(wanted: Set<unknown>, value: unknown): boolean {
  return wanted.has(value) || wanted.has(String(value).toLowerCase());
}
