import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadsAtom } from '../../../core/host';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { listFiles } from '../../../downloads/listFiles';
import { findMembersHere } from '../../../playback/queue/findItemHere';
import { orFromHere } from '../../../playback/queue/orFromHere';
import { requireAccount } from '../../../session/accountAtom';
import { useRenewal } from '../../../session/useRenewal';

const hasDownloadsAtom = atom(get => get(downloadsAtom).size > 0);
const NONE: readonly BaseItemDto[] = [];
const NOT_ASKED = new LoadedValue(async () => NONE, NONE);

/** All episodes there, in the shape of `MembersContext`. Nobody needs them before something is downloaded. */
export function useFilesOf(holderId: string, type: 'series' | 'season') {
  const hasDownloads = useAtomValue(hasDownloadsAtom);
  const files = useMemo(() => {
    const load = async () => {
      const answer = listFiles(requireAccount(), { id: holderId, type });
      return orFromHere(answer, () => findMembersHere(holderId));
    };
    const loaded = hasDownloads ? new LoadedValue(load) : NOT_ASKED;
    return { loaded, renew: loaded.renew, getState: loaded.getState, isDear: true };
  }, [holderId, type, hasDownloads]);
  useRenewal(files, ({ itemsAdded = [], itemsRemoved = [] }) => itemsAdded.length + itemsRemoved.length > 0);
  const { value: members = NONE } = useLoaded(files.loaded);
  return useMemo(() => ({ holderId, members }), [holderId, members]);
}
