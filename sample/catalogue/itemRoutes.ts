import type { Routes } from '../server/Call';
import { list, takePage } from './answerList';
import { deleteTitle } from './deleteTitle';
import { describeTitle, EVERYTHING, readDetail } from './describeTitle';
import { findBegun } from './findBegun';
import { describeHint, findHints } from './findHints';
import { findLatest } from './findLatest';
import { findSimilar, recommendFilms } from './findSimilar';
import { findTitles } from './findTitles';
import { findFiltered, listFilters, listNamedFilters } from './listFilters';
import { isPlayed, partsOf } from './marks';
import { mixSongs } from './mixSongs';
import { findAsked, readerOf } from './readCall';

export const itemRoutes: Routes = {
  'GET /UserViews': call => {
    const reader = readerOf(call);
    const views = reader.catalogue.views.filter(view => reader.canSee(view));
    return {
      Items: views.map(view => describeTitle(view, reader, EVERYTHING)),
      TotalRecordCount: views.length,
      StartIndex: 0,
    };
  },

  'GET /Items': list(findTitles),
  'GET /Items/{itemId}': call => {
    const reader = readerOf(call);
    return describeTitle(findAsked(call, reader), reader, EVERYTHING);
  },
  'DELETE /Items/{itemId}': deleteTitle,

  'GET /Items/Filters': call => listFilters(findFiltered(call.query, readerOf(call), false)),
  'GET /Items/Filters2': call => listNamedFilters(call.query, findFiltered(call.query, readerOf(call), true)),

  'GET /Items/Latest': call => {
    const reader = readerOf(call);
    const detail = readDetail(call.query);
    return findLatest(call.query, reader).map(title => ({
      ...describeTitle(title, reader, detail),
      ...(title.IsFolder && { ChildCount: partsOf(title, reader).filter(part => !isPlayed(part, reader)).length }),
    }));
  },
  'GET /UserItems/Resume': list(findBegun),

  'GET /Items/{itemId}/Similar': list((_, reader, call) => findSimilar(findAsked(call, reader), reader)),
  'GET /Items/{itemId}/InstantMix': list((_, reader, call) => mixSongs(findAsked(call, reader), reader)),

  'GET /Movies/Recommendations': call => {
    const { query } = call;
    const reader = readerOf(call);
    const detail = readDetail(query);
    const itemLimit = query.number('itemLimit') ?? 8;
    return recommendFilms(reader, query.id('parentId'))
      .slice(0, query.number('categoryLimit') ?? 5)
      .map(({ type, name, id, titles }) => ({
        Items: titles.slice(0, itemLimit).map(title => describeTitle(title, reader, detail)),
        RecommendationType: type,
        BaselineItemName: name,
        CategoryId: id,
      }));
  },

  'GET /Search/Hints': call => {
    const found = findHints(call.query, readerOf(call));
    return { SearchHints: takePage(found, call.query).map(describeHint), TotalRecordCount: found.length };
  },
};
