import { useEffect, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { readDownloadables } from '../../downloads/readDownloadables';
import type { StoredItem } from './groupDownloads';

/** More of them at once would hold up the window. */
const MOST_AT_ONCE = 100;

/** Those that can't be read are left out. Absent until the first ones have come. */
export function useStoredItems(itemIds: readonly string[]): ReadonlyMap<string, StoredItem> | undefined {
  const [stored, setStored] = useState<ReadonlyMap<string, StoredItem | undefined>>();
  useEffect(() => {
    const missing = itemIds.filter(itemId => !stored?.has(itemId)).slice(0, MOST_AT_ONCE);
    if (stored && missing.length === 0) return;
    let isWanted = true;
    readDownloadables(missing)
      .catch(error => {
        appLogger.error('Error loading downloads', error);
        return new Map<string, StoredItem>();
      })
      .then(found => {
        const kept = (itemId: string) => [itemId, found.get(itemId)] as const;
        if (isWanted) setStored(known => new Map([...(known ?? []), ...missing.map(kept)]));
      });
    return () => {
      isWanted = false;
    };
  }, [itemIds, stored]);
  return stored as ReadonlyMap<string, StoredItem> | undefined;
}
