import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadsAtom } from '../../../core/host';
import { serverStateAtom } from '../../../session/session';

/** The media source that lies on this device, which is the only one that plays without the server. Absent while that is there. */
export function useVersionHere({ mediaSources }: BaseItemDto): string | undefined {
  const idAtom = useMemo(
    () =>
      atom(get => {
        if (get(serverStateAtom) !== 'unreachable') return undefined;
        return mediaSources?.find(({ id = '' }) => get(downloadsAtom).get(id)?.status === 'complete')?.id;
      }),
    [mediaSources],
  );
  return useAtomValue(idAtom);
}
