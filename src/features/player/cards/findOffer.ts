import { followingOf, type PlaybackState } from '../../../playback/PlaybackState';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';

/** What the user may begin before this entry has ended. A film that was chosen goes on by itself, through all its parts. */
export function findOffer(entry: QueueEntry, state: PlaybackState): QueueEntry | undefined {
  const following = followingOf(state);
  const goesOn = following === entry || entry.isBeforeFilm || following?.isFurtherPart;
  return goesOn ? undefined : following;
}
