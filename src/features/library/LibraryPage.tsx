import { useState } from 'react';
import { LibraryScreen } from './LibraryScreen';
import { openLibrary } from './openLibrary';

/** All that lies in a library, a folder or a playlist. */
export function LibraryPage({ itemId }: { itemId: string }) {
  const [library] = useState(() => openLibrary(itemId));
  return <LibraryScreen itemId={itemId} library={library} />;
}
