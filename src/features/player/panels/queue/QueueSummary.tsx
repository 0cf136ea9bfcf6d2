import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { playback } from '../../../../playback/playback';
import { formatEndTime } from '../../controls/formatEndTime';
import { useTimes } from '../../controls/useTimes';
import { countEntries, describeSource, measureRest } from './describeQueue';

/** Such as "Playing from Night Ferry - Ends at 9:12 PM - 8 tracks". */
export function QueueSummary() {
  const state = useAtomValue(playback.stateAtom);
  const { secondsLeft } = useTimes();
  const rest = useMemo(() => measureRest(state), [state]);
  const endText = secondsLeft !== undefined && formatEndTime((secondsLeft + rest) / state.playbackRate);
  return [describeSource(state), endText, countEntries(state)].filter(Boolean).join(' - ');
}
