import type { LibraryUpdateInfo } from '../../api/jellyfin/models';

/** However often a server tells of changes, pages ask it for them only once in this time. */
const PAUSE_MS = 5000;

/** Tells a change at once, and those that follow it closely in one go. */
export function gatherChanges(tell: (changes: LibraryUpdateInfo) => void): typeof tell {
  let gathered: LibraryUpdateInfo[] = [];
  let isPausing = false;
  return changes => {
    gathered.push(changes);
    if (!isPausing) tellGathered();
  };

  function tellGathered(): void {
    isPausing = gathered.length > 0;
    if (!isPausing) return;
    setTimeout(tellGathered, PAUSE_MS);
    const changes = gathered.length === 1 ? gathered[0]! : join(gathered);
    gathered = [];
    tell(changes);
  }
}

function join(all: readonly LibraryUpdateInfo[]): LibraryUpdateInfo {
  const idsOf = (key: Exclude<keyof LibraryUpdateInfo, 'isEmpty'>) => [
    ...new Set(all.flatMap(each => each[key] ?? [])),
  ];
  return {
    foldersAddedTo: idsOf('foldersAddedTo'),
    foldersRemovedFrom: idsOf('foldersRemovedFrom'),
    itemsAdded: idsOf('itemsAdded'),
    itemsRemoved: idsOf('itemsRemoved'),
    itemsUpdated: idsOf('itemsUpdated'),
    collectionFolders: idsOf('collectionFolders'),
  };
}
