import type { ApiClient } from './createApiClient';

/** The same client, which asks nobody: it gives what was answered before, and nothing where that isn't stored. */
export const fromStore = (client: ApiClient): ApiClient => ({
  ...client,
  send: (request, signal) => client.send({ ...request, extra: { ...request.extra, stored: 'only' } }, signal),
});
