import { useEffect, useState } from 'react';
import { ask } from '../../../api/ask';
import { operations } from '../../../api/jellyfin/operations';
import { store } from '../../../core/host';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { accountAtom } from '../../../session/accountAtom';

/** What the entry is about. What comes from a folder or a playlist doesn't tell, as long lists would take too long. */
export function useStory(entry: QueueEntry | undefined): string | undefined {
  const [found, setFound] = useState<{ id: string; story?: string }>();
  const { description, item } = entry ?? {};
  const missingId = description ? undefined : item?.id;
  useEffect(() => {
    const account = store.get(accountAtom);
    if (!missingId || !account) return;
    const leaving = new AbortController();
    const { server, userId } = account;
    ask(server, operations.getItem, { itemId: missingId, userId }, leaving.signal)
      .then(whole => setFound({ id: missingId, story: whole?.overview }))
      .catch(() => {}); // its name says enough
    return () => leaving.abort();
  }, [missingId]);
  return description || (found?.id === missingId ? found?.story : undefined);
}
