import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../api/jellyfin/models';
import { downloadsAtom } from '../core/host';
import type { Download } from '../platform/Downloads';
import { joinDownloads } from './joinDownloads';
import { listFilesHere } from './listFilesHere';

/** How far it is. Only what shows it is drawn again with each piece of news. */
export function useDownload(itemId = ''): Download | undefined {
  return useAtomValue(useMemo(() => atom(get => get(downloadsAtom).get(itemId)), [itemId]));
}

/** The same for an item of a list, of which only its first file is known there. */
export function useItemDownload(item: BaseItemDto) {
  const joinedAtom = useMemo(
    () =>
      atom(get => {
        const news = get(downloadsAtom);
        return joinDownloads(listFilesHere(item, news).map(({ id = '' }) => news.get(id)));
      }),
    [item],
  );
  return useAtomValue(joinedAtom);
}

/** The same for several files, as if they were one. */
export function useJoinedDownload(files: readonly BaseItemDto[]) {
  const joinedAtom = useMemo(
    () => atom(get => joinDownloads(files.map(({ id = '' }) => get(downloadsAtom).get(id)))),
    [files],
  );
  return useAtomValue(joinedAtom);
}
