import type { Query } from '../server/Query';
import { cleanText } from './cleanText';
import { createSortName } from './createSortName';
import { isFavorite, isPlayed, lastPlayed } from './marks';
import { parentalAge } from './parentalAge';
import type { Reader } from './Reader';
import type { Title } from './Title';

type Value = string | number | boolean | undefined;

/** What titles are sorted by, under the names of "sortBy". Others are ignored. */
const KEYS: Record<string, (title: Title) => Value> = {
  SortName: title => title.SortName ?? createSortName(title.Name),
  Name: title => cleanText(title.Name),
  CommunityRating: title => title.CommunityRating,
  CriticRating: title => title.CriticRating,
  OfficialRating: parentalAge,
  ProductionYear: title => title.ProductionYear,
  PremiereDate: title => title.PremiereDate ?? title.ProductionYear?.toString(),
  DateCreated: title => title.DateCreated,
  DateLastContentAdded: title => title.DateLastMediaAdded ?? title.DateCreated,
  Runtime: title => title.RunTimeTicks,
  IndexNumber: title => title.IndexNumber,
  ParentIndexNumber: title => title.ParentIndexNumber,
  IsFolder: title => title.IsFolder ?? false,
  Album: title => title.Album && cleanText(title.Album),
  AlbumArtist: title => title.AlbumArtist && cleanText(title.AlbumArtist),
  Artist: title => title.Artists?.[0] && cleanText(title.Artists[0]),
  Studio: title => title.Studios?.[0]?.Name,
  SeriesSortName: title => createSortName(title.SeriesName ?? title.Name),
};

/** These differ from user to user, and from moment to moment. */
const CHANGING_KEYS: Record<string, (title: Title, reader: Reader) => Value> = {
  DatePlayed: (title, reader) => lastPlayed(title, reader) || undefined,
  SeriesDatePlayed: (title, reader) =>
    lastPlayed(reader.catalogue.find(title.SeriesId ?? title.Id) ?? title, reader) || undefined,
  PlayCount: countPlays,
  IsPlayed: isPlayed,
  IsUnplayed: (title, reader) => !isPlayed(title, reader),
  IsFavoriteOrLiked: isFavorite,
  Random: () => Math.random(),
};

/** Titles without any mark come before those that were never played but have one. */
function countPlays(title: Title, { marks }: Reader): number | undefined {
  const own = marks.get(title.Id);
  return own && (own.PlayCount || own.IsFavorite || own.Played) ? own.PlayCount : undefined;
}

interface Order {
  name: string;
  descending: boolean;
}

function readOrders(query: Query): Order[] {
  const descending = query.words('sortOrder').map(order => order.toLowerCase() === 'descending');
  return query
    .words('sortBy')
    .map((name, index) => ({ name, descending: descending[index] ?? descending[0] ?? false }))
    .filter(({ name }) => name in KEYS || name in CHANGING_KEYS);
}

const remembered = new WeakMap<Title[], Map<string, Title[]>>();

/**
 * Those of the titles that pass, as the query sorts them. The titles come in the order of their sort names, which decides
 * between equal ones. Sorting thousands takes longer than picking from them, so orders that last are remembered.
 */
export function pickInOrder(titles: Title[], passes: (title: Title) => boolean, query: Query, reader: Reader): Title[] {
  const orders = readOrders(query);
  if (query.text('searchTerm') || orders.some(({ name }) => name in CHANGING_KEYS)) {
    return sortTitles(titles.filter(passes), query, reader);
  }
  const known = remembered.get(titles) ?? new Map<string, Title[]>();
  remembered.set(titles, known);
  const key = JSON.stringify(orders);
  const sorted = known.get(key) ?? sortTitles(titles, query, reader);
  known.set(key, sorted);
  return sorted.filter(passes);
}

/** Sorts as the query wants it; what a search finds by how well it fits. */
export function sortTitles(titles: Title[], query: Query, reader: Reader): Title[] {
  const orders = readOrders(query);
  const searched = cleanText(query.text('searchTerm') ?? '');
  if (orders.length === 0 && !searched) return titles;

  const keys = orders.map(({ name }) => KEYS[name] ?? CHANGING_KEYS[name]!);
  const directions = orders.map(({ descending }) => (descending ? -1 : 1));
  if (searched) {
    keys.unshift(title => rankMatch(cleanText(title.Name), searched));
    directions.unshift(1);
  }
  const rows = titles.map(title => ({ title, values: keys.map(key => key(title, reader)) }));
  rows.sort((a, b) => {
    for (const [index, direction] of directions.entries()) {
      const order = compareValues(a.values[index], b.values[index]);
      if (order) return order * direction;
    }
    return 0;
  });
  return rows.map(({ title }) => title);
}

/** Names that begin with the text come first, then those in which a word ends with it. */
function rankMatch(name: string, searched: string): number {
  if (name.startsWith(searched)) return 0;
  return name.includes(`${searched} `) ? 1 : 2;
}

/** Nothing comes before anything. */
function compareValues(a: Value, b: Value): number {
  if (a === b) return 0;
  if (a === undefined) return -1;
  if (b === undefined) return 1;
  return a < b ? -1 : 1;
}
