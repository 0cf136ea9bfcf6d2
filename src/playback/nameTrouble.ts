import { ApiError } from '../api/http/ApiError';
import { isStatusOfAbsence } from '../common/isStatusOfAbsence';
import type { PlaybackTrouble } from './PlaybackTrouble';
import { MissingPlayerError } from './targets/local/MissingPlayerError';

/** Why something didn't start: there is no player, or the server can't be reached, or has nothing to play. */
export function nameTrouble(error: unknown, otherwise: PlaybackTrouble = 'unplayable'): PlaybackTrouble {
  if (error instanceof MissingPlayerError) return 'noPlayer';
  if (!(error instanceof ApiError) || error.kind === 'unknown') return otherwise;
  const isAway = error.kind !== 'status' || isStatusOfAbsence(error.answer?.response.status);
  return isAway ? 'tooSlow' : otherwise;
}
