import { useState } from 'react';
import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import { requestOperations } from '../../api/seerr/requestOperations';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { askRequests } from './askRequests';

/** What the service knows of a title, and how much the user may still ask for. */
export function useTitle<Details>(load: (client: ApiClient) => Promise<Details | undefined>) {
  const [loaded] = useState(() => new LoadedValue(() => loadTitle(load)));
  const { value, status } = useLoaded(loaded);
  return { ...value, hasFailed: status === 'failed', reload: loaded.reload };
}

const loadTitle = <Details>(load: (client: ApiClient) => Promise<Details | undefined>) =>
  askRequests(async ({ client, user }) => {
    // Without an answer the service itself decides, when it gets the request.
    const quotas = ask(client, requestOperations.getQuota, { userId: user.id }).catch(() => undefined);
    const details = await load(client);
    if (!details) throw new Error('The service tells nothing of this title');
    return { details, user, quotas: await quotas };
  });
