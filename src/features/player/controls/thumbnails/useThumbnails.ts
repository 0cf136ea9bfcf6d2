import { useAtomValue } from 'jotai';
import { useEffect, useReducer, useState } from 'react';
import { playback } from '../../../../playback/playback';
import type { Thumbnails } from './Thumbnails';

/** They are fetched once the user looks for a place in the film. */
export function useThumbnails(itemId: string | undefined, isLooking: boolean): Thumbnails | undefined {
  const sourceId = useAtomValue(playback.streamAtom)?.source?.id;
  const [thumbnails, setThumbnails] = useState<Thumbnails>();
  const [wantedFor, setWantedFor] = useState<string>();
  const [, showNews] = useReducer((count: number) => count + 1, 0);
  if (isLooking && wantedFor !== itemId) setWantedFor(itemId);
  const isWanted = wantedFor === itemId;
  useEffect(() => {
    if (!isWanted || !itemId || !sourceId) return;
    const leaving = new AbortController();
    const opening = import('./openThumbnails')
      .then(it => it.openThumbnails(itemId, sourceId, showNews, leaving.signal))
      .catch(() => undefined); // it works without
    void opening.then(opened => !leaving.signal.aborted && setThumbnails(opened));
    return () => {
      leaving.abort();
      setThumbnails(undefined);
      void opening.then(opened => opened?.close());
    };
  }, [isWanted, itemId, sourceId]);
  return thumbnails;
}
