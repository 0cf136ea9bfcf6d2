import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadNewsAtom } from '../../../core/host';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { listFiles } from '../../../downloads/listFiles';
import { requireAccount } from '../../../session/accountAtom';

const hasDownloadsAtom = atom(get => get(downloadNewsAtom).size > 0);
const NONE: readonly BaseItemDto[] = [];

/** All episodes there, in the shape of `MembersContext`. Nobody needs them before something is downloaded. */
export function useFilesOf(holderId: string, type: 'series' | 'season') {
  const hasDownloads = useAtomValue(hasDownloadsAtom);
  const loaded = useMemo(() => {
    const load = async () => listFiles(requireAccount(), { id: holderId, type });
    return new LoadedValue(load, hasDownloads ? undefined : NONE);
  }, [holderId, type, hasDownloads]);
  const { value: members = NONE } = useLoaded(loaded);
  return useMemo(() => ({ holderId, members }), [holderId, members]);
}
