import type { BaseItemDto } from '../../../api/jellyfin/models';

/** Servers seldom know people, genres or a plot of a single season: those of its series hold for it too. */
export function fillFromSeries(season: BaseItemDto, series: BaseItemDto | undefined): BaseItemDto {
  return {
    ...season,
    overview: season.overview || series?.overview,
    people: season.people?.length ? season.people : series?.people,
    genreItems: season.genreItems?.length ? season.genreItems : series?.genreItems,
  };
}
