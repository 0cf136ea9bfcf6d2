import { ApiError } from '../api/http/ApiError';
import type { PlaybackTrouble } from './PlaybackTrouble';
import { MissingPlayerError } from './targets/local/MissingPlayerError';

/** From a server that is starting, or from a proxy in front of one that is away. */
const STATUSES_OF_ABSENCE: readonly (number | undefined)[] = [502, 503, 504];

/** Why something didn't start: there is no player, or the server can't be reached, or has nothing to play. */
export function nameTrouble(error: unknown, otherwise: PlaybackTrouble = 'unplayable'): PlaybackTrouble {
  if (error instanceof MissingPlayerError) return 'noPlayer';
  if (!(error instanceof ApiError) || error.kind === 'unknown') return otherwise;
  const isAway = error.kind !== 'status' || STATUSES_OF_ABSENCE.includes(error.answer?.response.status);
  return isAway ? 'tooSlow' : otherwise;
}
