import { ApiError } from './ApiError';

/** The server doesn't have what was asked for, or not for this user. */
export const isMissing = (error: unknown): boolean =>
  error instanceof ApiError && error.answer?.response.status === 404;
