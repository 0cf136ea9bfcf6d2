import { useState } from 'react';
import { BaseItemKind } from '../../api/jellyfin/models';
import { LibraryScreen } from './LibraryScreen';
import { openLibrary } from './openLibrary';

interface GenrePageProps {
  itemId: string;
  /** The kinds of items to show. */
  types?: readonly string[];
}

/** All that belongs to a genre, from every library. */
export function GenrePage({ itemId, types = [] }: GenrePageProps) {
  const [library] = useState(() =>
    openLibrary(
      itemId,
      BaseItemKind.members().filter(kind => types.includes(kind)),
    ),
  );
  return <LibraryScreen itemId={itemId} library={library} isGenre />;
}
