import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../api/jellyfin/models';
import { downloadNewsAtom } from '../core/host';
import type { Download } from '../platform/Downloads';
import { joinDownloads } from './joinDownloads';

/** How far it is. Only what shows it is drawn again with each piece of news. */
export function useDownload(itemId = ''): Download | undefined {
  return useAtomValue(useMemo(() => atom(get => get(downloadNewsAtom).get(itemId)), [itemId]));
}

/** The same for several files, as if they were one. */
export function useJoinedDownload(files: readonly BaseItemDto[]) {
  const joinedAtom = useMemo(
    () => atom(get => joinDownloads(files.map(({ id = '' }) => get(downloadNewsAtom).get(id)))),
    [files],
  );
  return useAtomValue(joinedAtom);
}
