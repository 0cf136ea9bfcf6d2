import { ask } from '../../../api/ask';
import { backendOperations as operations } from '../../../api/backend/backendOperations';
import type { TraktMediaInfo } from '../../../api/backend/models';
import type { ApiClient } from '../../../api/http/createApiClient';
import { statusOf } from '../../../api/http/statusOf';
import type { Operation } from '../../../api/operation';
import { noteFailure } from '../../../session/trakt/linkTrakt';
import type { Category, MediaType, Title } from './Title';

interface Page {
  /** The first one is 1. */
  page: number;
  limit: number;
  extended?: boolean;
}

/** Some lists wrap the title, to tell how many watch it or wait for it. */
type Entry = TraktMediaInfo | { movie: TraktMediaInfo } | { show_: TraktMediaInfo };
type List = Operation<Page, { totalItems?: number; data?: readonly Entry[] }>;

const LISTS: Record<MediaType, Record<Category, List>> = {
  movie: {
    trending: operations.getTrendingMovies,
    recommended: operations.getRecommendedMovies,
    anticipated: operations.getAnticipatedMovies,
    popular: operations.getPopularMovies,
  },
  show: {
    trending: operations.getTrendingShows,
    recommended: operations.getRecommendedShows,
    anticipated: operations.getAnticipatedShows,
    popular: operations.getPopularShows,
  },
};

/** A page of one of Trakt's lists. `total` is absent where the backend doesn't tell how long the list is. */
export async function askTitles(
  client: ApiClient,
  mediaType: MediaType,
  category: Category,
  page: Page,
  signal?: AbortSignal,
): Promise<{ titles: Title[]; total?: number }> {
  try {
    const { data = [], totalItems: total } = (await ask(client, LISTS[mediaType][category], page, signal)) ?? {};
    return { titles: data.map(entry => readTitle(entry, mediaType)), total };
  } catch (error) {
    noteFailure(error);
    // Trakt has nothing to recommend to somebody whom it doesn't know yet.
    if (category === 'recommended' && isRefused(error)) return { titles: [], total: 0 };
    throw error;
  }
}

function readTitle(entry: Entry, mediaType: MediaType): Title {
  const { title = '', year, ids } = 'movie' in entry ? entry.movie : 'show_' in entry ? entry.show_ : entry;
  return { mediaType, name: title, year, tmdbId: ids?.tmdb };
}

const isRefused = (error: unknown) => statusOf(error) >= 400 && statusOf(error) < 500;
