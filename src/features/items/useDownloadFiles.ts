import { useContext, useMemo } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { isFetchedWhole } from '../../downloads/listFiles';
import { MembersContext, useWhole } from './useWhole';

/** The files that come along with an item, as far as they are known here. */
export function useDownloadFiles(item: BaseItemDto): readonly BaseItemDto[] {
  const { files } = useWhole(item);
  const { holderId, members } = useContext(MembersContext);
  return useMemo(() => {
    if (!isFetchedWhole(item)) return files;
    return holderId === item.id ? members.filter(({ canDownload }) => canDownload) : [];
  }, [item, files, holderId, members]);
}
