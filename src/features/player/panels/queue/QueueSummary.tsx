import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { playback } from '../../../../playback/playback';
import { useEndTime } from '../../controls/useEndTime';
import { countEntries, describeSource, measureRest } from './describeQueue';

/** Such as "Playing from Night Ferry - Ends at 9:12 PM - 8 tracks". */
export function QueueSummary() {
  const state = useAtomValue(playback.stateAtom);
  const rest = useMemo(() => measureRest(state), [state]);
  const endTime = useEndTime(rest);
  return [describeSource(state), endTime, countEntries(state)].filter(Boolean).join(' - ');
}
