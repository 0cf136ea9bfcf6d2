import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { LoadedValue } from '../../../core/LoadedValue';
import { PagedList } from '../../../core/PagedList';
import type { Account } from '../../../session/Account';
import { requireAccount } from '../../../session/accountAtom';

export const EPISODES_AT_ONCE = 10;

type Items = readonly BaseItemDto[];

export type SeriesData = ReturnType<typeof createSeriesData>;

/** What the pages of a series and its seasons show below the item itself. */
export function createSeriesData(seriesId: string) {
  const episodes = new Map<string, PagedList<BaseItemDto>>();

  const seasons = new LoadedValue(signal =>
    logged(`Error fetching seasons of ${seriesId}`, signal, async ({ server, userId }): Promise<Items> => {
      const answer = await ask(server, operations.getSeasons, { seriesId, userId }, signal);
      return answer?.items ?? [];
    }),
  );

  /** One or none: what the user would see next. */
  const nextEpisodes = new LoadedValue(signal =>
    logged(`Error fetching the next episode of ${seriesId}`, signal, async ({ server, userId }): Promise<Items> => {
      const values = {
        seriesId,
        userId,
        limit: 1,
        fields: ['overview', 'canDelete', 'primaryImageAspectRatio'] as const,
      };
      const answer = await ask(server, operations.getNextUp, values, signal);
      return answer?.items ?? [];
    }),
  );

  return {
    seasons,
    nextEpisodes,

    /** They begin with so many that the wanted one is among them. */
    episodesOf(seasonId: string, wantedNumber = 0): PagedList<BaseItemDto> {
      const known = episodes.get(seasonId);
      if (known) return known;
      const list = new PagedList<BaseItemDto>((startIndex, signal, wanted = 0) =>
        logged(`Error fetching episodes of ${seasonId}`, signal, async ({ server, userId }) => {
          const least = Math.max(1, wanted, startIndex === 0 ? wantedNumber : 0);
          const limit = Math.ceil(least / EPISODES_AT_ONCE) * EPISODES_AT_ONCE;
          const fields = ['overview', 'canDownload', 'canDelete', 'primaryImageAspectRatio'] as const;
          const values = { userId, parentId: seasonId, startIndex, limit, fields };
          return (await ask(server, operations.getItems, values, signal))?.items ?? [];
        }),
      );
      episodes.set(seasonId, list);
      void list.loadPage();
      return list;
    },

    /** Reads again what is known. Whoever looks at it keeps their place, also where that fails. */
    async renew(): Promise<void> {
      // What is on its way for the first time is new enough.
      const heads = [seasons, nextEpisodes].filter(each => each.getState().status !== 'loading');
      const lists = [...episodes.values()].filter(each => each.getState().status !== 'firstLoad');
      await Promise.allSettled([...heads, ...lists].map(each => each.renew()));
    },
  };
}

async function logged<T>(message: string, signal: AbortSignal, load: (account: Account) => Promise<T>): Promise<T> {
  try {
    return await load(requireAccount());
  } catch (error) {
    if (!signal.aborted) appLogger.error(message, error);
    throw error;
  }
}
