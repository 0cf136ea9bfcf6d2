import { ApiError } from './ApiError';

/** With which status the server has answered. 0 where nobody has, and for other errors. */
export const statusOf = (error: unknown): number => (error instanceof ApiError && error.answer?.response.status) || 0;
