import { ApiError } from './ApiError';
import type { ApiClient } from './createApiClient';
import { isLoginPage } from './isLoginPage';

type Place = Pick<ApiClient, 'address'>;

/**
 * Whether a service itself has refused the user. Something that stands before it says nothing of them, nor does another
 * address to which it has sent the question on: that doesn't hear who asks.
 */
export function isRefused(client: Place, error: unknown): boolean {
  const answer = error instanceof ApiError ? error.answer : undefined;
  if (!answer || ![401, 403].includes(answer.response.status)) return false;
  return !isFromElsewhere(client, error) && !isLoginPage(answer);
}

/** Whether a server has sent the question on to another one, or to another address of its own. */
export function isFromElsewhere({ address }: Place, error: unknown): boolean {
  const { url = '' } = (error instanceof ApiError && error.answer?.response) || {};
  return url !== '' && new URL(url).origin !== new URL(address).origin;
}
