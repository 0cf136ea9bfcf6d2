import { useState } from 'react';
import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import type { MovieDetails, TvDetails } from '../../api/seerr/models';
import { requestOperations } from '../../api/seerr/requestOperations';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { askRequests } from './askRequests';

type Title = MovieDetails | TvDetails;

/** What the service knows of a title, and how much the user may still ask for. */
export function useTitle<Details extends Title>(load: (client: ApiClient) => Promise<Details | undefined>) {
  const [loaded] = useState(() => new LoadedValue(() => loadTitle(load)));
  const { value, status } = useLoaded(loaded);
  return { ...value, hasFailed: status === 'failed', reload: loaded.reload };
}

const loadTitle = <Details extends Title>(load: (client: ApiClient) => Promise<Details | undefined>) =>
  askRequests(async ({ client, user }) => {
    // Without an answer the service itself decides, when it gets the request.
    const quotas = ask(client, requestOperations.getQuota, { userId: user.id }).catch(() => undefined);
    const latest = ask(client, requestOperations.getCurrentUser).catch(() => undefined); // with rights given meanwhile
    const details = await load(client);
    if (details?.id === undefined) throw new Error('The service tells nothing of this title'); // it may be another program
    return { details, user: (await latest) ?? user, quotas: await quotas };
  });
