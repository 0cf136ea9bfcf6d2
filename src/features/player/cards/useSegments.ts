import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { clientSettingsAtom } from '../../../core/clientSettings';
import { requireAccount } from '../../../session/accountAtom';
import { findSegments } from './findSegments';
import type { Segment } from './Segment';

const NONE: readonly Segment[] = [];

/** What can be skipped of the item, once the server has told it. */
export function useSegments(item: BaseItemDto | undefined): readonly Segment[] {
  const { enableSkipIntro } = useAtomValue(clientSettingsAtom);
  const [segments, setSegments] = useState(NONE);
  useEffect(() => {
    if (!enableSkipIntro || !item?.id) return;
    const leaving = new AbortController();
    void findSegments(requireAccount().server, item, leaving.signal).then(
      found => !leaving.signal.aborted && setSegments(found),
    );
    return () => {
      leaving.abort();
      setSegments(NONE);
    };
  }, [enableSkipIntro, item]);
  return segments;
}
