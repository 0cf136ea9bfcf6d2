import { atom, useAtom } from 'jotai';
import { useEffect } from 'react';
import { appLogger } from '../../core/appLogger';
import { readDownloadables } from '../../downloads/readDownloadables';
import type { StoredItem } from './groupDownloads';

type StoredItems = ReadonlyMap<string, StoredItem | undefined>;

/** More of them at once would hold up the window. */
const MOST_AT_ONCE = 100;

/** A page that opens again has them at once. */
const storedItemsAtom = atom<StoredItems>(new Map());

/** Those that can't be read are there without a value. Absent until the first ones have come. */
export function useStoredItems(itemIds: readonly string[]): StoredItems | undefined {
  const [stored, setStored] = useAtom(storedItemsAtom);
  useEffect(() => {
    const missing = itemIds.filter(itemId => !stored.has(itemId)).slice(0, MOST_AT_ONCE);
    if (missing.length === 0) return;
    let isWanted = true;
    readDownloadables(missing)
      .catch((error): StoredItems => {
        appLogger.error('Error loading downloads', error);
        return new Map();
      })
      .then(found => {
        const more = missing.map(itemId => [itemId, found.get(itemId)] as const);
        if (isWanted) setStored(known => new Map([...known, ...more]));
      });
    return () => {
      isWanted = false;
    };
  }, [itemIds, stored, setStored]);
  return itemIds.some(itemId => stored.has(itemId)) ? stored : undefined;
}
