import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { playingItemAtom, playingMarkAtom } from '../../playback/playingItemAtom';

/** Whether an item plays now, or holds what does. Only the cards and rows that it is about are drawn anew. */
export function usePlayingMark({ id }: BaseItemDto): boolean | 'paused' {
  const markAtom = useMemo(
    () =>
      atom(get => {
        const playing = get(playingItemAtom);
        return id !== undefined && [playing?.id, playing?.albumId].includes(id) && get(playingMarkAtom);
      }),
    [id],
  );
  return useAtomValue(markAtom);
}
