import type { BaseItemKind, CollectionType } from '../../api/jellyfin/models';

interface LibraryKind {
  /** What its page shows. The first one shapes the cards. */
  shows: readonly BaseItemKind[];
  /** What it shows where it has none of these. */
  otherwise?: readonly BaseItemKind[];
  /** Also what lies in folders. */
  isRecursive: boolean;
}

/** Libraries of other kinds show all that lies at their top. */
export const LIBRARY_KINDS: { [type in CollectionType]?: LibraryKind } = {
  tvshows: { shows: ['series'], isRecursive: true },
  movies: { shows: ['movie'], isRecursive: true },
  // A book that has no folder of its own lies beside the folders.
  books: { shows: ['book', 'folder', 'audioBook'], isRecursive: false },
  music: { shows: ['musicAlbum'], otherwise: ['audio'], isRecursive: true },
  boxsets: { shows: ['boxSet'], isRecursive: true },
  livetv: { shows: ['tvChannel'], isRecursive: true },
};
