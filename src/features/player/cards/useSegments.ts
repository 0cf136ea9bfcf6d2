import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { clientSettingsAtom } from '../../../core/clientSettings';
import { store } from '../../../core/host';
import { isContainer } from '../../../playback/queue/expandItem';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { accountAtom } from '../../../session/accountAtom';
import { findSegments } from './findSegments';
import { readMark } from './readMark';
import type { Segment } from './Segment';

const NONE: readonly Segment[] = [];

/** What can be skipped, once the server has told it. Of a download the intro is known without. */
export function useSegments({ item, intro }: QueueEntry): readonly Segment[] {
  const { enableSkipIntro } = useAtomValue(clientSettingsAtom);
  const [segments, setSegments] = useState(NONE);
  useEffect(() => {
    if (!enableSkipIntro || !item?.id || isContainer(item)) return; // a series stands there until its episode is known
    const leaving = new AbortController();
    const server = store.get(accountAtom)?.server;
    setSegments(readMark('intro', intro));
    void (server && findSegments(server, item, leaving.signal))?.then(
      found => !leaving.signal.aborted && found.length > 0 && setSegments(found),
    );
    return () => {
      leaving.abort();
      setSegments(NONE);
    };
  }, [enableSkipIntro, item, intro]);
  return segments;
}
