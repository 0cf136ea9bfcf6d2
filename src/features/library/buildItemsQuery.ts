import type { BaseItemDto, BaseItemKind, ItemSortBy } from '../../api/jellyfin/models';
import { type Feature, isFiltering, type LibraryFilter, type Quality } from './LibraryFilter';
import { LIBRARY_KINDS } from './libraryKinds';

/** How the user wants to see a library. */
export interface LibraryView {
  sortBy: ItemSortBy;
  isAscending: boolean;
  filter: LibraryFilter;
}

/** What the server is asked for: the items of a library, or those of a genre in all libraries. */
export function buildItemsQuery(
  library: BaseItemDto,
  { sortBy, isAscending, filter }: LibraryView,
  genreTypes?: readonly BaseItemKind[],
) {
  const isGenre = genreTypes !== undefined;
  const isEverywhere = isGenre || library.collectionType === 'livetv'; // to a server, channels lie nowhere
  const kind = library.collectionType && LIBRARY_KINDS[library.collectionType];
  const hasFolders = !isRecursive(library);
  // What isn't chosen may be there or not, so it is left out.
  const has = (feature: Feature) => filter.features.includes(feature) || undefined;
  const is = (quality: Quality) => filter.qualities.includes(quality) || undefined;
  return {
    parentId: isEverywhere ? undefined : library.id,
    // Asked for kinds, a server looks into all folders.
    includeItemTypes: unlessEmpty([...(genreTypes ?? []), ...(kind?.isRecursive ? kind.shows : [])]),
    // What is looked for may lie in any folder. A server that finds nothing at the top would show all that lies there.
    recursive: !hasFolders || isFiltering(filter) || undefined,
    sortBy: [sortBy],
    sortOrder: [isAscending ? 'ascending' : 'descending'] as const,
    searchTerm: filter.name || undefined,
    // A folder is played or not as what it holds.
    filters: unlessEmpty(
      hasFolders && filter.status.length > 0 ? [...filter.status, 'isNotFolder' as const] : filter.status,
    ),
    genreIds: unlessEmpty(isGenre ? [library.id!] : filter.genres),
    hasSubtitles: has('hasSubtitles'),
    hasTrailer: has('hasTrailer'),
    hasSpecialFeature: has('hasSpecialFeature'),
    hasThemeSong: has('hasThemeSong'),
    hasThemeVideo: has('hasThemeVideo'),
    isHd: is('isHd'),
    is4K: is('is4K'),
    is3D: is('is3D'),
    videoTypes: unlessEmpty((['bluRay', 'dvd'] as const).filter(is)),
  };
}

/** Whether it shows what lies in its folders too. */
function isRecursive({ type, collectionType }: BaseItemDto): boolean {
  if (type === 'folder' || type === 'photoAlbum') return false;
  if (type !== 'collectionFolder') return true;
  return (collectionType && LIBRARY_KINDS[collectionType]?.isRecursive) ?? false;
}

const unlessEmpty = <T>(values: readonly T[]) => (values.length > 0 ? values : undefined);
