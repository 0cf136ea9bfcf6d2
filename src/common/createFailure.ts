import type { RequestFailure, RequestTrouble } from '../platform/Requests';

export function createFailure(reason: string, trouble?: RequestTrouble): RequestFailure {
  return Object.assign(new Error(reason), { trouble });
}
