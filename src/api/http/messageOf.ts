import { ApiError } from './ApiError';

/** What a server itself says of a request that it has refused. */
export function messageOf(error: unknown): string | undefined {
  const { message } = ((error instanceof ApiError && error.answer?.data) || {}) as { message?: unknown };
  return typeof message === 'string' && message ? message : undefined;
}
