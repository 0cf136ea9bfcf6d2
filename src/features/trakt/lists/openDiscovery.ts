import type { ApiClient } from '../../../api/http/createApiClient';
import { appLogger } from '../../../core/appLogger';
import { LoadedValue } from '../../../core/LoadedValue';
import { askTitles } from './askTitles';
import { createLibraryIndex } from './createLibraryIndex';
import type { Category, MediaType, Title } from './Title';

const ROW_LENGTH = 7;

export type Discovery = ReturnType<typeof openDiscovery>;

/** The first titles of each list, for as long as their page is open. */
export function openDiscovery(backend: ApiClient, mediaType: MediaType) {
  const library = createLibraryIndex(mediaType);
  const openRow = (category: Category) =>
    new LoadedValue<readonly Title[]>(async signal => {
      try {
        const { titles } = await askTitles(backend, mediaType, category, { page: 1, limit: ROW_LENGTH }, signal);
        return await library.find(titles);
      } catch (error) {
        if (!signal.aborted) appLogger.error(`No ${category} titles`, error);
        throw error;
      }
    });
  const rows: Record<Category, LoadedValue<readonly Title[]>> = {
    trending: openRow('trending'),
    recommended: openRow('recommended'),
    anticipated: openRow('anticipated'),
    popular: openRow('popular'),
  };
  const luck = Math.random();

  return {
    rows,

    /** One title for the whole visit, and another one for the next. */
    choose: (titles: readonly Title[]): Title | undefined => titles[Math.floor(luck * titles.length)],

    async renew(): Promise<void> {
      library.forget();
      await Promise.all(Object.values(rows).map(row => row.renew()));
    },
  };
}
