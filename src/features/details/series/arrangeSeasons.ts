import type { BaseItemDto } from '../../../api/jellyfin/models';
import type { MissingSeason } from './MissingSeason';

/** One of the two: what the library has comes first. */
export type SeasonPlace = { season: BaseItemDto; missing?: undefined } | { season?: undefined; missing: MissingSeason };

/** By number, with the missing ones in their places. Where several have the same number, the others stand at the end. */
export function arrangeSeasons(
  seasons: readonly BaseItemDto[],
  missing: readonly MissingSeason[] = [],
): readonly SeasonPlace[] {
  const places = new Map<number, SeasonPlace>(missing.map(each => [each.number, { missing: each }]));
  // A server puts stray episodes into one without a number, which takes the place of no other.
  const hasNumber = ({ indexNumber }: BaseItemDto) => Number(indexNumber !== undefined);
  for (const season of seasons.toSorted((a, b) => hasNumber(a) - hasNumber(b)))
    places.set(season.indexNumber ?? 1, { season });
  const arranged = [...places].sort(([a], [b]) => a - b).map(([, place]) => place);
  const placed = new Set(arranged.map(({ season }) => season));
  return [...arranged, ...seasons.filter(season => !placed.has(season)).map(season => ({ season }))];
}
