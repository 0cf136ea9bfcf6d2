import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { listAdditionalParts } from '../../../playback/queue/listAdditionalParts';
import { requireAccount } from '../../../session/accountAtom';
import { useRenewal } from '../../../session/useRenewal';

const NONE: readonly BaseItemDto[] = [];

/** The further files of a film that lies in several, in the shape of `PartsContext`. */
export function useParts({ id, partCount }: BaseItemDto) {
  const loaded = useMemo(
    () => new LoadedValue(async () => listAdditionalParts(requireAccount(), { id, partCount })),
    [id, partCount],
  );
  useRenewal(loaded, () => false); // their marks come by themselves
  const { value: parts = NONE } = useLoaded(loaded);
  return useMemo(() => ({ filmId: id, parts }), [id, parts]);
}
