import type { ApiClient } from './createApiClient';

/** The same client for what is about the moment: where the server fails, no stored answer stands in for it. */
export const fromServer = (client: ApiClient): ApiClient => ({
  ...client,
  send: (request, signal) => client.send({ ...request, extra: { ...request.extra, stored: 'never' } }, signal),
});
