import { statusOf } from './statusOf';

/** The server doesn't have what was asked for, or not for this user. */
export const isMissing = (error: unknown): boolean => statusOf(error) === 404;
