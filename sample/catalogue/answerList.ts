import type { Call, Handler } from '../server/Call';
import type { Query } from '../server/Query';
import { describeTitle, readDetail } from './describeTitle';
import type { Item } from './Library';
import type { Reader } from './Reader';
import { readerOf } from './readCall';
import type { Title } from './Title';

interface List {
  Items: Item[];
  TotalRecordCount: number;
  StartIndex: number;
}

/** A handler that answers with the titles that `find` gives back. */
export function list(find: (query: Query, reader: Reader, call: Call) => Title[]): Handler {
  return call => {
    const reader = readerOf(call);
    return answerList(find(call.query, reader, call), call.query, reader);
  };
}

/** The page of the found titles that the query wants. */
function answerList(found: Title[], query: Query, reader: Reader): List {
  const StartIndex = query.number('startIndex') ?? 0;
  const page = takePage(found, query);
  const detail = readDetail(query);
  return {
    Items: page.map(title => describeTitle(title, reader, detail)),
    TotalRecordCount: query.flag('enableTotalRecordCount') === false ? page.length : found.length,
    StartIndex,
  };
}

export function takePage<T>(found: T[], query: Query, usualLimit = found.length): T[] {
  const start = query.number('startIndex') ?? 0;
  return found.slice(start, start + (query.number('limit') ?? usualLimit));
}
