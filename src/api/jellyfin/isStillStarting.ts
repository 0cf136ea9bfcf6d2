import { ApiError } from '../http/ApiError';

/** Whether a request has failed only because the server isn't up yet. Others may stand before it and say 503. */
export function isStillStarting(error: unknown): boolean {
  const { response, data } = (error instanceof ApiError && error.answer) || {};
  if (response?.status !== 503) return false;
  // At its second stage a server says in words that it is loading. It has none for networks from which it lets nobody in.
  return response.headers.has('retry-after') || (response.headers.has('x-response-time-ms') && data !== undefined);
}
