import { ask } from '../../api/ask';
import { ApiError } from '../../api/http/ApiError';
import type { ApiClient } from '../../api/http/createApiClient';
import { fromStore } from '../../api/http/fromStore';
import type { RecommendationDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import type { Preferences } from '../../core/Preferences';
import type { Account } from '../../session/Account';
import { CARD_FIELDS } from './cardFields';

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Titles like those that were watched. Where much has just come, a server may work on them for minutes, also when nobody
 * waits any more: so it is asked once a day, whatever becomes of it, and when it has nothing else to do. It chooses
 * others each time, which are for the next start.
 */
export function createRecommendations(
  { server, userId }: Account,
  preferences: Pick<Preferences, 'read' | 'store'>,
  untilQuiet: () => Promise<unknown>,
) {
  const preference = `recommendationsAskedAt_${userId}`;
  const noteAsked = (moment?: number) => preferences.store(preference, moment).catch(() => {}); // the host tells of a full disk
  let isAsking = false;
  const isDue = () => !isAsking && Date.now() - Number(preferences.read(preference) ?? 0) >= DAY_MS;

  return {
    /** Whether the server would be asked now. */
    isDue,

    async load(): Promise<readonly RecommendationDto[]> {
      const known = await send(fromStore(server));
      if (!isDue()) return known ?? [];
      const next = askServer();
      if (!known?.length) return next; // before anything was watched there were none
      next.catch(error => appLogger.warning('The recommendations stay as they are', error));
      return known;
    },
  };

  async function askServer(): Promise<readonly RecommendationDto[]> {
    isAsking = true;
    try {
      await untilQuiet();
      await noteAsked(Date.now());
      return (await send(server)) ?? [];
    } catch (error) {
      if (!(error instanceof ApiError && error.kind === 'readTimeout')) await noteAsked(); // it hasn't begun
      throw error;
    } finally {
      isAsking = false;
    }
  }

  async function send(client: ApiClient) {
    const found = await ask(client, operations.getMovieRecommendations, { userId, fields: CARD_FIELDS });
    // What television will show can't be played.
    return found?.map(each => ({ ...each, items: each.items?.filter(({ type }) => type !== 'program') }));
  }
}
