import type { MediaStream } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { nameTrack } from './nameTrack';

export interface Track {
  /** As the server counts the streams of the file; -1 for none. */
  index: number;
  name: string;
  isChosen: boolean;
}

const NONE = -1;

/**
 * What the user can choose from, after the choice of none. Of a live channel servers give all streams the place of none:
 * it has but one sound, and nothing to choose.
 */
export function listTracks(streams: readonly MediaStream[], chosen: number | undefined): readonly Track[] {
  const tracks = streams.flatMap(stream => {
    const { index = NONE } = stream;
    return index === NONE ? [] : { index, name: nameTrack(stream) };
  });
  if (tracks.length === 0) return [];
  const isKnown = tracks.some(({ index }) => index === chosen);
  return [{ index: NONE, name: texts.disabled }, ...tracks].map(track => ({
    ...track,
    isChosen: track.index === (isKnown ? chosen : NONE),
  }));
}
