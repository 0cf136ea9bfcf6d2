import { ApiError } from '../../api/http/ApiError';
import type { PlaybackTrouble } from './PlaybackState';

/** Why something didn't start: the server can't be reached, or has nothing to play. */
export function nameTrouble(error: unknown): PlaybackTrouble {
  const hasAnswered = !(error instanceof ApiError) || error.kind === 'status' || error.kind === 'unknown';
  return hasAnswered ? 'unplayable' : 'tooSlow';
}
