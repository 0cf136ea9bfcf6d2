import { ApiError } from '../../api/http/ApiError';

/** What a server says that isn't up yet, at its first and at its second stage. Others may stand before it and say 503. */
const SIGNS = ['retry-after', 'x-response-time-ms'];

/** Whether a request has failed only because the server isn't up yet. */
export function isStillStarting(error: unknown): boolean {
  const response = error instanceof ApiError ? error.answer?.response : undefined;
  return response?.status === 503 && SIGNS.some(name => response.headers.has(name));
}
