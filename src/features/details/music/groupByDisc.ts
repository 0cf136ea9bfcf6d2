import type { BaseItemDto } from '../../../api/jellyfin/models';

/** Of tracks that belong to no disc. */
export const NO_DISC = -1;

export interface NumberedTrack {
  track: BaseItemDto;
  /** Its place in the whole album. */
  index: number;
}

/** In the order in which the first track of each disc comes. */
export function groupByDisc(tracks: readonly BaseItemDto[]): ReadonlyMap<number, readonly NumberedTrack[]> {
  const discs = new Map<number, NumberedTrack[]>();
  for (const [index, track] of tracks.entries()) {
    const disc = track.parentIndexNumber ?? NO_DISC;
    if (!discs.has(disc)) discs.set(disc, []);
    discs.get(disc)!.push({ track, index });
  }
  return discs;
}
