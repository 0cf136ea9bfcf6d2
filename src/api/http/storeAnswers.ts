import { chooseCachePolicy } from './chooseCachePolicy';
import type { ApiHook } from './createApiClient';

/** Lets the host keep answers, and give them where the server fails. The owner is one user of one server. */
export function storeAnswers(owner: string): ApiHook {
  return {
    onRequest(request) {
      const policy = chooseCachePolicy(request.path);
      return policy ? { ...request, extra: { ...request.extra, cache: { owner, policy } } } : request;
    },
  };
}
