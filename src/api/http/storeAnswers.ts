import type { ApiHook } from './createApiClient';

/** Lets the host keep answers, and give them where the server fails. The owner is one user of one server. */
export function storeAnswers(owner: string): ApiHook {
  return {
    onRequest(request) {
      const { stored } = request.extra ?? {};
      if (stored === 'never') return request;
      const policy = stored === 'once' ? 'force' : 'refresh';
      return { ...request, extra: { ...request.extra, cache: { owner, policy } } };
    },
  };
}
