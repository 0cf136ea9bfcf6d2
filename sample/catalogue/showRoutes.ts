import type { Routes } from '../server/Call';
import { list } from './answerList';
import { createFilter } from './createFilter';
import { findEpisodes, findNextUp } from './findNextUp';
import { findAsked } from './readCall';
import type { Title } from './Title';

export const showRoutes: Routes = {
  'GET /Shows/NextUp': list(findNextUp),

  'GET /Shows/Upcoming': list((query, { catalogue, canSee }) => {
    const parentId = query.id('parentId');
    const yesterday = new Date(Date.now() - 86_400_000).toISOString();
    return (parentId ? catalogue.below(parentId) : catalogue.titles)
      .filter(title => title.Type === 'Episode' && (title.PremiereDate ?? '') > yesterday && canSee(title))
      .sort((a, b) => (a.PremiereDate! < b.PremiereDate! ? -1 : 1));
  }),

  'GET /Shows/{seriesId}/Seasons': list((query, reader, call) => {
    const series = findAsked(call, reader, call.path.seriesId);
    const special = query.flag('isSpecialSeason');
    const seasons = reader.catalogue
      .childrenOf(series.Id)
      .filter(({ Type, IndexNumber }) => Type === 'Season' && (special ?? IndexNumber === 0) === (IndexNumber === 0))
      .filter(createFilter(query, reader));
    return takeNeighbours(seasons, query.id('adjacentTo'));
  }),

  'GET /Shows/{seriesId}/Episodes': list((query, reader, call) => {
    const series = findAsked(call, reader, call.path.seriesId);
    const season = query.number('season');
    const seasonId = query.id('seasonId');
    const missing = query.flag('isMissing');
    const episodes = findEpisodes(series, reader).filter(
      ({ SeasonId, ParentIndexNumber, LocationType }) =>
        (!seasonId || SeasonId === seasonId) &&
        (season === undefined || ParentIndexNumber === season) &&
        (missing === undefined || missing === (LocationType === 'Virtual')),
    );
    const first = episodes.findIndex(({ Id }) => Id === query.id('startItemId'));
    return takeNeighbours(episodes.slice(Math.max(0, first)), query.id('adjacentTo'));
  }),
};

/** The one before, the title itself and the one after. */
function takeNeighbours(titles: Title[], id: string | undefined): Title[] {
  const index = titles.findIndex(({ Id }) => Id === id);
  return index < 0 ? titles : titles.slice(Math.max(0, index - 1), index + 2);
}
