import type { BaseItemDto } from '../../../api/jellyfin/models';
import { ask, operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../app/appLogger';
import { store } from '../../../app/host';
import { currentUserAtom } from '../../../app/session';
import { PagedList } from '../../../ui/common/art';
import { LoadedValue } from '../../../ui/common/LoadedValue';
import { mediaServerAtom } from '../../servers/session';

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
      const values = { seriesId, userId, limit: 1, fields: ['overview', 'primaryImageAspectRatio'] as const };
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
      const firstLimit = Math.max(1, Math.ceil(wantedNumber / EPISODES_AT_ONCE)) * EPISODES_AT_ONCE;
      const list = new PagedList<BaseItemDto>((startIndex, signal) =>
        logged(`Error fetching episodes of ${seasonId}`, signal, async ({ server, userId }) => {
          const limit = startIndex === 0 ? firstLimit : EPISODES_AT_ONCE;
          const fields = ['overview', 'canDownload', 'primaryImageAspectRatio'] as const;
          const values = { userId, parentId: seasonId, startIndex, limit, fields };
          return (await ask(server, operations.getItems, values, signal))?.items ?? [];
        }),
      );
      episodes.set(seasonId, list);
      void list.loadPage();
      return list;
    },

    /** All but the episodes. What is on its way already is new enough. */
    async renewHeads(): Promise<void> {
      const settled = [seasons, nextEpisodes].filter(each => each.getState().status !== 'loading');
      await Promise.all(settled.map(each => each.renew()));
    },

    /** Their lists start anew. */
    async renewEpisodes(seasonIds: Iterable<string> = episodes.keys()): Promise<void> {
      await Promise.all([...new Set(seasonIds)].map(id => episodes.get(id)?.refresh()));
    },
  };
}

async function logged<T>(
  message: string,
  signal: AbortSignal,
  load: (reader: ReturnType<typeof findReader>) => Promise<T>,
): Promise<T> {
  try {
    return await load(findReader());
  } catch (error) {
    if (!signal.aborted) appLogger.error(message, error);
    throw error;
  }
}

function findReader() {
  const server = store.get(mediaServerAtom);
  if (!server) throw new Error('Nobody is signed in');
  return { server, userId: store.get(currentUserAtom)?.id };
}
