import type { ApiHook } from './createApiClient';

/** Gives each operation the keys that it asks for, as far as there are any. */
export function addKeys(keys: ReadonlyMap<string, string>): ApiHook {
  return {
    onRequest(request) {
      const { headers, query } = { headers: { ...request.headers }, query: { ...request.query } };
      for (const { type, name, keyName, where } of request.extra?.secure ?? []) {
        const key = type === 'apiKey' && keys.get(name);
        if (!key) continue;
        if (where === 'query') query[keyName] = key;
        else headers[keyName] = key;
      }
      return { ...request, headers, query };
    },
  };
}
