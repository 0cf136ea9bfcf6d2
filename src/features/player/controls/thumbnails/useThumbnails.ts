import { useAtomValue } from 'jotai';
import { useEffect, useReducer, useState } from 'react';
import { ask } from '../../../../api/ask';
import { operations } from '../../../../api/jellyfin/operations';
import { playback } from '../../../../playback/playback';
import { requireAccount } from '../../../../session/accountAtom';
import { openThumbnails, type Thumbnails } from './openThumbnails';

/** They are fetched once the user looks for a place in the film. */
export function useThumbnails(itemId: string | undefined, isLooking: boolean): Thumbnails | undefined {
  const sourceId = useAtomValue(playback.streamAtom)?.source?.id;
  const [thumbnails, setThumbnails] = useState<Thumbnails>();
  const [, showNews] = useReducer((count: number) => count + 1, 0);
  const isWanted = isLooking || thumbnails !== undefined;
  useEffect(() => {
    if (!isWanted || !itemId || !sourceId) return;
    const leaving = new AbortController();
    let opened: Thumbnails | undefined;
    const { server, userId } = requireAccount();
    // Items from rows and lists don't tell of them.
    ask(server, operations.getItem, { itemId, userId }, leaving.signal)
      .then(item => {
        opened = item && openThumbnails(item, sourceId, showNews);
        setThumbnails(opened);
      })
      .catch(() => {}); // the time line works without them
    return () => {
      leaving.abort();
      opened?.close();
      setThumbnails(undefined);
    };
  }, [isWanted, itemId, sourceId]);
  return thumbnails;
}
