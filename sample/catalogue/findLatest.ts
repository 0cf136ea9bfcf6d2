import type { Query } from '../server/Query';
import { isPlayed } from './marks';
import type { Reader } from './Reader';
import type { Title } from './Title';

/** An album comes with its songs, and an episode with its series. */
const HELD_OR_HOLDING: Record<string, string> = { Episode: 'Series', MusicAlbum: 'Audio' };
const KINDS = ['Movie', 'Episode', 'MusicAlbum', 'Book', 'AudioBook', 'Video', 'MusicVideo', 'Photo'];

/** What came last into the library and hasn't been played. New episodes stand together as their series. */
export function findLatest(query: Query, reader: Reader): Title[] {
  const { catalogue } = reader;
  const parentId = query.id('parentId');
  const types = new Set(query.words('includeItemTypes'));
  const played = query.flag('isPlayed') ?? false;
  const groups = query.flag('groupItems') ?? true;
  const newest = (parentId ? catalogue.below(parentId) : catalogue.titles)
    .filter(
      title =>
        KINDS.includes(title.Type) &&
        (types.size === 0 || types.has(title.Type) || types.has(HELD_OR_HOLDING[title.Type] ?? '')) &&
        reader.canSee(title) &&
        isPlayed(title, reader) === played,
    )
    .map(title => ({ title, date: title.DateCreated ?? '' }))
    .sort((a, b) => (a.date === b.date ? 0 : a.date < b.date ? 1 : -1))
    .map(({ title }) => title);
  const found = groups ? groupEpisodes(newest, reader) : newest;
  return found.slice(0, query.number('limit') ?? 20);
}

/** A single new episode stands for itself. */
function groupEpisodes(newest: Title[], { catalogue }: Reader): Title[] {
  const counts = new Map<string | undefined, number>();
  for (const { SeriesId } of newest) counts.set(SeriesId, (counts.get(SeriesId) ?? 0) + 1);
  const grouped = newest.map(title =>
    title.SeriesId && counts.get(title.SeriesId)! > 1 ? (catalogue.find(title.SeriesId) ?? title) : title,
  );
  return [...new Set(grouped)];
}
