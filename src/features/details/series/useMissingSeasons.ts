import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useRef } from 'react';
import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { requestOperations } from '../../../api/seerr/requestOperations';
import { appLogger } from '../../../core/appLogger';
import { LoadedValue } from '../../../core/LoadedValue';
import { reopenRequests } from '../../../session/requests/reopenRequests';
import { savedLinkAtom } from '../../../session/requests/requestsAtom';
import { useRenewal } from '../../../session/useRenewal';
import { tmdbIdOf } from '../ItemPage';
import { listRequestSeasons } from './listRequestSeasons';
import type { MissingSeason } from './MissingSeason';

type MissingSeasons = LoadedValue<readonly MissingSeason[]>;

const NONE: MissingSeasons = new LoadedValue(async () => [], []);

/** What the request service knows, which may be all seasons. None where the user isn't linked with any. */
export function useMissingSeasons(series: BaseItemDto = {}): MissingSeasons {
  const owner = useAtomValue(savedLinkAtom)?.owner;
  const tmdbId = tmdbIdOf(series);
  const seasons = useMemo(
    () => (owner && tmdbId !== undefined ? new LoadedValue(signal => askSeasons(tmdbId, signal)) : NONE),
    [owner, tmdbId],
  );
  useRenewal(seasons);
  const shown = useRef<MissingSeasons>(undefined);
  useEffect(() => {
    if (shown.current === seasons) void seasons.renew(); // the service tells nobody what was decided meanwhile
    shown.current = seasons;
  }, [seasons]);
  return seasons;
}

async function askSeasons(tvId: number, signal: AbortSignal): Promise<readonly MissingSeason[]> {
  const requests = await reopenRequests();
  if (!requests) throw new Error('The request service is away');
  try {
    const details = await ask(requests.client, requestOperations.getSeries, { tvId }, signal);
    return listRequestSeasons(details);
  } catch (error) {
    if (!signal.aborted) appLogger.warning(`Nobody tells which seasons of ${tvId} are missing`, error);
    throw error;
  }
}
