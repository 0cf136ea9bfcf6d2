import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { LoadedValue } from '../../../core/LoadedValue';
import { LongList } from '../../../core/LongList';
import { findMembersHere, findNextHere, findSeasonsHere } from '../../../playback/queue/findItemHere';
import { orFromHere } from '../../../playback/queue/orFromHere';
import type { Account } from '../../../session/Account';
import { requireAccount } from '../../../session/accountAtom';

type Items = readonly BaseItemDto[];

export type SeriesData = ReturnType<typeof createSeriesData>;

/** What the pages of a series and its seasons show below the item itself. */
export function createSeriesData(seriesId: string) {
  const episodes = new Map<string, LongList<BaseItemDto>>();

  const seasons = new LoadedValue(signal =>
    logged(`Error fetching seasons of ${seriesId}`, signal, async ({ server, userId }): Promise<Items> => {
      const answer = ask(server, operations.getSeasons, { seriesId, userId }, signal);
      return orFromHere<Items>(
        answer.then(found => found?.items ?? []),
        () => findSeasonsHere(seriesId),
      );
    }),
  );

  /** One or none: what the user would see next. */
  const nextEpisodes = new LoadedValue(signal =>
    logged(`Error fetching the next episode of ${seriesId}`, signal, async ({ server, userId }): Promise<Items> => {
      const values = {
        seriesId,
        userId,
        limit: 1,
        fields: ['overview', 'canDownload', 'canDelete', 'primaryImageAspectRatio'] as const,
      };
      const answer = ask(server, operations.getNextUp, values, signal);
      return orFromHere<Items>(
        answer.then(found => found?.items ?? []),
        () => findNextHere(seriesId),
        0, // a stored answer doesn't know what was seen since then
      );
    }),
  );

  return {
    seasons,
    nextEpisodes,

    episodesOf(seasonId: string): LongList<BaseItemDto> {
      const known = episodes.get(seasonId);
      if (known) return known;
      const list = new LongList<BaseItemDto>((startIndex, limit, signal) =>
        logged(`Error fetching episodes of ${seasonId}`, signal, async ({ server, userId }) => {
          const fields = ['overview', 'canDownload', 'canDelete', 'primaryImageAspectRatio'] as const;
          // Without that the server also tells of episodes that are missing, or still to come.
          const excludeLocationTypes = ['virtual'] as const;
          const values = { userId, parentId: seasonId, startIndex, limit, fields, excludeLocationTypes };
          const answer = ask(server, operations.getItems, values, signal);
          const { items = [], totalRecordCount: total = items.length } =
            (await orFromHere(answer, () => findPartHere(seasonId, startIndex))) ?? {};
          return { items, total };
        }),
      );
      episodes.set(seasonId, list);
      return list;
    },

    /** Reads again what is known. Whoever looks at it keeps their place, also where that fails. */
    async renew(): Promise<void> {
      // What is on its way for the first time is new enough.
      const known = [seasons, nextEpisodes, ...episodes.values()].filter(each => each.getState().status !== 'loading');
      await Promise.allSettled(known.map(each => each.renew()));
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

/** All that lie on this device come as the first part. */
async function findPartHere(seasonId: string, startIndex: number) {
  const items = startIndex === 0 ? await findMembersHere(seasonId) : undefined;
  return items && { items, totalRecordCount: items.length };
}
