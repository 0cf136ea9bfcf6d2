import type { ApiClient } from '../api/http/createApiClient';

/** What this client is asked for is sent once the window is closed or crashes, unless it is taken back before. */
export const whenPageGoes = (client: ApiClient): ApiClient => ({
  ...client,
  send: (request, signal) => client.send({ ...request, extra: { ...request.extra, isFarewell: true } }, signal),
});
