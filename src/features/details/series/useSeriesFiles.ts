import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadNewsAtom } from '../../../core/host';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { listFiles } from '../../../downloads/listFiles';
import { requireAccount } from '../../../session/accountAtom';

const hasDownloadsAtom = atom(get => get(downloadNewsAtom).size > 0);
const NONE: readonly BaseItemDto[] = [];

/** All episodes of a series, in the shape of `MembersContext`. Nobody needs them before something is downloaded. */
export function useSeriesFiles(seriesId: string) {
  const hasDownloads = useAtomValue(hasDownloadsAtom);
  const loaded = useMemo(() => {
    const load = async () => listFiles(requireAccount(), { id: seriesId, type: 'series' });
    return new LoadedValue(load, hasDownloads ? undefined : NONE);
  }, [seriesId, hasDownloads]);
  const { value: members = NONE } = useLoaded(loaded);
  return useMemo(() => ({ holderId: seriesId, members }), [seriesId, members]);
}
