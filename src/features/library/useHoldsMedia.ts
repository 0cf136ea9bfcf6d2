import { useMemo } from 'react';
import { ask } from '../../api/ask';
import type { BaseItemDto, CollectionType } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { LoadedValue, useLoaded } from '../../core/LoadedValue';
import { requireAccount } from '../../session/accountAtom';
import { useReturn } from '../../session/useReturn';

/** Others may hold books or photos alone, which only the server knows. */
const MEDIA_LIBRARIES: readonly (CollectionType | undefined)[] = [
  'boxsets',
  'movies',
  'music',
  'musicvideos',
  'tvshows',
];

/** Whether there is something in it to see or to hear. */
export function useHoldsMedia({ id, type, collectionType }: BaseItemDto = {}): boolean {
  const isCertain =
    MEDIA_LIBRARIES.includes(collectionType) || type === 'genre' || type === 'musicGenre' || type === 'playlist';
  const loaded = useMemo(
    () => new LoadedValue(async signal => isCertain || (id !== undefined && holdsMedia(id, signal))),
    [id, isCertain],
  );
  useReturn(loaded);
  return useLoaded(loaded).value ?? false;
}

async function holdsMedia(parentId: string, signal: AbortSignal): Promise<boolean> {
  const { server, userId } = requireAccount();
  const question = { userId, parentId, recursive: true, limit: 1, enableTotalRecordCount: false };
  const kinds = { filters: ['isNotFolder'], mediaTypes: ['video', 'audio'] } as const;
  const answer = await ask(server, operations.getItems, { ...question, ...kinds }, signal);
  return (answer?.items ?? []).length > 0;
}
