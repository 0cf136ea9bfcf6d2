import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { downloadsAtom } from '../../core/host';
import { formatSize } from './formatSize';
import type { StoredItem } from './groupDownloads';

/** How much room they take together, such as "9.6 GB". */
export function useSize(members: readonly StoredItem[]): string {
  const sizeAtom = useMemo(
    () =>
      atom(get => {
        const news = get(downloadsAtom);
        return members.reduce((sum, { item }) => sum + (news.get(item.id ?? '')?.sizeBytes ?? 0), 0);
      }),
    [members],
  );
  const bytes = useAtomValue(sizeAtom);
  return bytes ? formatSize(bytes) : '';
}
