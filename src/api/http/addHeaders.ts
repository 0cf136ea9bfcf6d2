import type { ApiHook } from './createApiClient';

/** Puts these headers on every request, as they are at that moment. */
export function addHeaders(headers: Readonly<Record<string, string | undefined>>): ApiHook {
  return {
    onRequest(request) {
      const present = Object.entries(headers).filter((entry): entry is [string, string] => entry[1] !== undefined);
      return { ...request, headers: { ...request.headers, ...Object.fromEntries(present) } };
    },
  };
}
