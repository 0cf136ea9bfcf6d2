import type { RequestFailure } from '../../platform/Requests';

const NAMES = ['ApiError', 'NetworkError', 'TimeoutError'];

/** Whether only the way to a server or to the host has failed, and not the app. */
export function isNetworkFailure(error: unknown): boolean {
  return error instanceof Error && (NAMES.includes(error.name) || (error as RequestFailure).trouble !== undefined);
}
