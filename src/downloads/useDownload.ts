import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { downloadNewsAtom } from '../core/host';
import type { Download } from '../platform/Downloads';

/** How far it is. Only what shows it is drawn again with each piece of news. */
export function useDownload(itemId: string): Download | undefined {
  return useAtomValue(useMemo(() => atom(get => get(downloadNewsAtom).get(itemId)), [itemId]));
}
