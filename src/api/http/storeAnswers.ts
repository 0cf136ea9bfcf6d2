import type { ApiHook } from './createApiClient';

const POLICIES = { once: 'force', only: 'only' } as const;

/** Lets the host keep answers, and give them where the server fails. The owner is one user of one server. */
export function storeAnswers(owner: string): ApiHook {
  return {
    onRequest(request) {
      const { stored } = request.extra ?? {};
      if (stored === 'never') return request;
      const policy = stored ? POLICIES[stored] : 'refresh';
      return { ...request, extra: { ...request.extra, cache: { owner, policy } } };
    },
  };
}
