import type { ApiClient } from '../../../api/http/createApiClient';
import { appLogger } from '../../../core/appLogger';
import { LongList } from '../../../core/LongList';
import { texts } from '../../../l10n';
import { showMessage } from '../../../ui/controls/showMessage';
import { askTitles } from './askTitles';
import { createLibraryIndex } from './createLibraryIndex';
import type { Category, MediaType, Title } from './Title';

const PAGE_LENGTH = 60;

/** All of one of Trakt's lists. */
export function openTitleList(backend: ApiClient, mediaType: MediaType, category: Category) {
  const library = createLibraryIndex(mediaType);
  const list: LongList<Title> = new LongList(async (startIndex, limit, signal) => {
    try {
      const page = { page: startIndex / limit + 1, limit, extended: false };
      const { titles, total } = await askTitles(backend, mediaType, category, page, signal);
      const end = startIndex + titles.length;
      // Where nobody tells how long it is, a full page has another one after it.
      return { items: await library.find(titles), total: total ?? (titles.length < limit ? end : end + limit) };
    } catch (error) {
      if (signal.aborted) throw error;
      appLogger.error(`Error fetching library ${mediaType} - ${category}`, error);
      if (list.getState().items.length > 0) showMessage(texts.unableToLoadData, { kind: 'error' });
      throw error;
    }
  }, PAGE_LENGTH);

  return {
    list,
    async renew(): Promise<void> {
      library.forget();
      await list.renew();
    },
  };
}
