import { ApiError } from '../../api/http/ApiError';

/** Whether a request has failed only because the server isn't up yet. */
export function isStillStarting(error: unknown): boolean {
  const response = error instanceof ApiError ? error.answer?.response : undefined;
  return response?.status === 503 && response.headers.has('retry-after');
}
