import type { BaseItemDto } from '../../../api/jellyfin/models';

/** The season that is asked for, else the one that the user is in, else the first. Specials come after all others. */
export function chooseSeason(
  seasons: readonly BaseItemDto[],
  wantedNumber: number | undefined,
  nextEpisode: BaseItemDto | undefined,
): BaseItemDto | undefined {
  return (
    (wantedNumber === undefined ? undefined : seasons.find(({ indexNumber }) => indexNumber === wantedNumber)) ??
    seasons.find(({ id }) => id !== undefined && id === nextEpisode?.seasonId) ??
    seasons.find(({ indexNumber }) => indexNumber !== 0) ??
    seasons[0]
  );
}
