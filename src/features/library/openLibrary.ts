import { atom } from 'jotai';
import { ask } from '../../api/ask';
import { ApiError } from '../../api/http/ApiError';
import { isMissing } from '../../api/http/isMissing';
import { isRefused } from '../../api/http/isRefused';
import { statusOf } from '../../api/http/statusOf';
import type { BaseItemDto, BaseItemKind, NameGuidPair } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { SEARCH_LIMIT } from '../../api/jellyfin/SEARCH_LIMIT';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { store } from '../../core/host';
import { type ListPart, LongList } from '../../core/LongList';
import { texts } from '../../l10n';
import { requireAccount } from '../../session/accountAtom';
import { librariesAtom } from '../../session/session';
import { showMessage } from '../../ui/controls/showMessage';
import { buildItemsQuery, type LibraryView } from './buildItemsQuery';
import { isFiltering, isImpossible, NO_FILTER } from './LibraryFilter';
import { LIBRARY_KINDS } from './libraryKinds';

const MOST_PLAYED = 150;

export type OpenLibrary = ReturnType<typeof openLibrary>;

/** What the page of a library or a genre shows. It goes on where it was when the page is shown again. */
export function openLibrary(itemId: string, genreTypes?: readonly BaseItemKind[]) {
  const libraryAtom = atom<BaseItemDto | undefined>(store.get(librariesAtom).find(({ id }) => id === itemId));
  const countAtom = atom<number>();
  /** Why it has nothing to show any more: it was deleted, or is for others now. */
  const goneAtom = atom<string>();
  const genresAtom = atom<readonly NameGuidPair[]>([]);
  const viewAtom = atom<LibraryView>({ sortBy: 'sortName', isAscending: true, filter: NO_FILTER });
  const list: LongList<BaseItemDto> = new LongList(async (startIndex, limit, signal) => {
    try {
      const part = await loadPart(startIndex, limit, signal);
      if (!signal.aborted) store.set(goneAtom, undefined);
      return part;
    } catch (error) {
      if (signal.aborted) throw error;
      appLogger.error(`Error fetching library ${itemId}`, error);
      if (isMissing(error) || (statusOf(error) === 401 && isRefused(requireAccount().server, error))) {
        store.set(goneAtom, describeFailure(error));
        store.set(countAtom, 0);
        return { items: [], total: 0 };
      }
      // A list without titles says it itself, and the whole app when there is no connection.
      const isServersFault = error instanceof ApiError && error.kind === 'status';
      if (isServersFault && list.getState().items.length > 0)
        showMessage(describeFailure(error, texts.unableToLoadData), { kind: 'error' });
      throw error;
    }
  });

  async function loadPart(startIndex: number, limit: number, signal: AbortSignal): Promise<ListPart<BaseItemDto>> {
    const library = store.get(libraryAtom) ?? (await loadLibrary(signal));
    const { server, userId } = requireAccount();
    const view = store.get(viewAtom);
    if (isImpossible(view.filter)) {
      store.set(countAtom, 0);
      return { items: [], total: 0 };
    }
    const page = {
      userId,
      startIndex,
      limit: view.filter.name ? SEARCH_LIMIT : limit,
      fields: ['canDownload', 'canDelete'] as const,
    };
    const query = { ...buildItemsQuery(library, view, genreTypes), ...page };
    const { otherwise } = (library.collectionType && LIBRARY_KINDS[library.collectionType]) || {};
    let answer =
      library.type === 'playlist' && !isFiltering(view.filter)
        ? await ask(server, operations.getPlaylistItems, { ...page, playlistId: itemId }, signal)
        : await ask(server, operations.getItems, query, signal);
    if (otherwise && !answer?.totalRecordCount) {
      answer = await ask(server, operations.getItems, { ...query, includeItemTypes: otherwise }, signal);
    }
    const { items = [], totalRecordCount: total = 0 } = answer ?? {};
    if (!signal.aborted) store.set(countAtom, total);
    return { items, total };
  }

  async function loadLibrary(signal: AbortSignal): Promise<BaseItemDto> {
    const { server, userId } = requireAccount();
    const answer = await ask(server, operations.getItems, { ids: [itemId], userId }, signal);
    const library = answer?.items?.[0];
    if (!library) throw new Error('The server has no such library');
    store.set(libraryAtom, library);
    return library;
  }

  return {
    libraryAtom,
    countAtom,
    goneAtom,
    genresAtom,
    viewAtom,
    list,
    renew: () => list.renew(),
    getState: list.getState,
    isDear: true,

    /** As many as one would play, in the order of the page. */
    listFirst: async () => (await loadPart(0, MOST_PLAYED, new AbortController().signal)).items,

    /** Shows the library in another way, from its beginning. */
    show(change: Partial<LibraryView>): Promise<void> {
      store.set(viewAtom, view => ({ ...view, ...change }));
      return list.refresh();
    },

    /** The genres that can be filtered by. */
    async loadGenres(): Promise<void> {
      if (store.get(genresAtom).length > 0) return;
      const { server, userId } = requireAccount();
      // Those of music are told only to who asks for it.
      const isMusic = store.get(libraryAtom)?.collectionType === 'music';
      const query = { userId, parentId: itemId, includeItemTypes: isMusic ? (['musicAlbum'] as const) : undefined };
      const filters = await ask(server, operations.getQueryFilters, query);
      store.set(genresAtom, filters?.genres ?? []);
    },
  };
}
