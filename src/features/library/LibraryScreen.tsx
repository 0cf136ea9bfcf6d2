import { useAtomValue } from 'jotai';
import { type ReactNode, useCallback, useMemo, useState, useSyncExternalStore } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { renewLibraries } from '../../session/libraries';
import { librariesAtom } from '../../session/session';
import { useRenewal } from '../../session/useRenewal';
import { ListState, PageHeading, PosterGrid } from '../../ui/cards';
import { Spinner } from '../../ui/controls/Spinner';
import { focusInDirection } from '../../ui/focus';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { useTour } from '../../ui/tour/useTour';
import { usePageTitle } from '../../ui/usePageTitle';
import { findKnownItem, ItemCard, posterShapeForItemKind } from '../items';
import { FilterMenu } from './FilterMenu';
import { isFiltering, NO_FILTER } from './LibraryFilter';
import { LIBRARY_KINDS } from './libraryKinds';
import { listTourStops } from './listTourStops';
import type { OpenLibrary } from './openLibrary';
import { PlayMenu } from './PlayMenu';
import { ScrollToTop } from './ScrollToTop';
import { SortMenu } from './SortMenu';

interface LibraryScreenProps {
  itemId: string;
  library: OpenLibrary;
  isGenre?: boolean;
}

export function LibraryScreen({ itemId, library, isGenre = false }: LibraryScreenProps) {
  const { list, show } = library;
  const view = useAtomValue(library.viewAtom);
  const gone = useAtomValue(library.goneAtom);
  const { name = '', type, mediaType, collectionType } = useKnownLibrary(itemId, library);
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const [filter, setFilter] = useState(NO_FILTER);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  usePageTitle(name);
  useRenewal(library);
  useTour('keyLibraryPageOnboarded', !useIsLoading(library), () => listTourStops(setIsMenuOpen));

  const kind = collectionType && LIBRARY_KINDS[collectionType];
  const firstKind = useSyncExternalStore(list.subscribe, () => findShapingKind(list.getState().items));
  const songs = type === 'playlist' && mediaType === 'audio' ? 'audio' : undefined; // known before they have come
  const shape = posterShapeForItemKind(kind?.shows[0] ?? firstKind ?? songs);
  const isPlaylist = useAtomValue(library.libraryAtom)?.type === 'playlist';
  const playlist = useMemo(
    () => (isPlaylist ? { id: itemId, readEntries: () => list.getState().items } : undefined),
    [isPlaylist, itemId, list],
  );
  const renderCard = useCallback(
    (item: BaseItemDto) => <ItemCard item={item} shape={shape} playlist={playlist} />,
    [shape, playlist],
  );

  const apply = async () => {
    const pressed = document.activeElement;
    await show({ filter });
    // Whoever steers by keys is led to what was found.
    requestAnimationFrame(() => {
      if (pressed === document.activeElement && pressed?.matches('button:focus-visible')) focusInDirection('down');
    });
  };
  const isFiltered = isFiltering(view.filter);
  return (
    <>
      <PullToRefresh onRefresh={() => Promise.all([library.renew(), renewLibraries()])} />
      <PageHeading title={name || '\u00a0'} count={useCount(library)}>
        {kind && (
          <SortMenu
            order={view}
            onChange={order => {
              if (order.sortBy !== view.sortBy || order.isAscending !== view.isAscending) void show(order);
            }}
          />
        )}
        <PlayMenu library={library} />
      </PageHeading>
      <FilterMenu
        library={library}
        filter={filter}
        onChange={setFilter}
        onApply={apply}
        onReset={() => {
          setFilter(NO_FILTER);
          if (isFiltered) void show({ filter: NO_FILTER });
        }}
        isOpen={isMenuOpen}
        onToggle={() => setIsMenuOpen(!isMenuOpen)}
        isApplied={isFiltered}
        hasFeatures={collectionType === 'movies' || collectionType === 'tvshows'}
        hasGenres={!isGenre}
      />
      <PosterGrid
        label={name}
        list={list}
        keyOf={keyOf}
        renderCard={renderCard}
        shape={shape}
        empty={
          <ListState
            look={isFiltered || gone ? 'nothingFound' : 'empty'}
            title={gone ?? (isFiltered ? texts.nothingMeetsYourSearchCriteria : texts.nothingToSeeHere)}
            onRetry={apply}
          />
        }
      />
      {!isTv && <ScrollToTop />}
    </>
  );
}

/** A playlist may hold a title twice. */
const keyOf = ({ playlistItemId, id = '' }: BaseItemDto) => playlistItemId ?? id;

/** Folders look good in any shape, and what lies beside them does not. */
const findShapingKind = (items: readonly (BaseItemDto | undefined)[]) =>
  (items.find(item => item && item.type !== 'folder') ?? items[0])?.type;

/** What the app knows before the server has answered: of the user's libraries, and of what a card has led to. */
function useKnownLibrary(itemId: string, { libraryAtom }: OpenLibrary): BaseItemDto {
  const loaded = useAtomValue(libraryAtom);
  const known = useAtomValue(librariesAtom).find(({ id }) => id === itemId);
  return loaded ?? known ?? findKnownItem(itemId)?.item ?? {};
}

/** How many items the view holds. The number before stays until the next one is known. */
function useCount(library: OpenLibrary): ReactNode {
  const count = useAtomValue(library.countAtom);
  const isCounting = useIsLoading(library);
  if (count !== undefined) return new Intl.NumberFormat(texts.localeName).format(count);
  return isCounting && <Spinner isSmall />;
}

const useIsLoading = ({ list }: OpenLibrary) =>
  useSyncExternalStore(list.subscribe, () => list.getState().status === 'loading');
