import { atom, useAtom, useAtomValue } from 'jotai';
import { selectAtom } from 'jotai/utils';
import { useEffect } from 'react';
import { appLogger } from '../../core/appLogger';
import { downloadsAtom } from '../../core/host';
import { readDownloadables } from '../../playback/queue/readDownloadables';
import { accountAtom } from '../../session/accountAtom';
import type { StoredItem } from './groupDownloads';

type StoredItems = ReadonlyMap<string, StoredItem | undefined>;

/** More of them at once would hold up the window. */
const MOST_AT_ONCE = 100;

const userIdAtom = atom(get => get(accountAtom)?.userId);

/** A page that opens again has them at once, but not with the marks of another user. */
const storedItemsAtom = atom(get => {
  get(userIdAtom);
  return atom<StoredItems>(new Map());
});

/** Of these nothing but the file is known until the server has told of them. */
const lostIdsAtom = selectAtom(
  downloadsAtom,
  news => [...news.values()].filter(({ isUnknown }) => isUnknown).map(({ itemId }) => itemId),
  (a, b) => a.join() === b.join(),
);

/** Those that can't be read are there without a value. Absent until the first ones have come. */
export function useStoredItems(itemIds: readonly string[]): StoredItems | undefined {
  const [stored, setStored] = useAtom(useAtomValue(storedItemsAtom));
  const lostIds = useAtomValue(lostIdsAtom);
  useEffect(() => {
    if (lostIds.length === 0) return;
    return () => setStored(known => new Map([...known].filter(([itemId]) => !lostIds.includes(itemId))));
  }, [lostIds, setStored]);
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
