import type { Query } from '../server/Query';
import { createFilter } from './createFilter';
import { isBegun, lastPlayed } from './marks';
import type { Reader } from './Reader';
import type { Title } from './Title';

/** What can be resumed, the last one played first. */
export function findBegun(query: Query, reader: Reader): Title[] {
  const { catalogue } = reader;
  const parentId = query.id('parentId');
  return (parentId ? catalogue.below(parentId) : catalogue.titles)
    .filter(title => !title.IsFolder && isBegun(title, reader))
    .filter(createFilter(query, reader))
    .sort((a, b) => (lastPlayed(a, reader) < lastPlayed(b, reader) ? 1 : -1));
}
