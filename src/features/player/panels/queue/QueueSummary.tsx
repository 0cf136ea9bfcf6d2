import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { useTimes } from '../../controls/useTimes';
import { countEntries, describeSource, measureRest } from './describeQueue';

/** Such as "Playing from Night Ferry - Ends at 9:12 PM - 8 tracks". */
export function QueueSummary() {
  const state = useAtomValue(playback.stateAtom);
  const { seconds, length } = useTimes();
  const rest = useMemo(() => measureRest(state), [state]);
  const end = new Date(Date.now() + ((length - seconds + rest) / state.playbackRate) * 1000);
  const endText = texts.endsAt(end.toLocaleTimeString(texts.localeName, { timeStyle: 'short' }));
  return [describeSource(state), length > 0 && endText, countEntries(state)].filter(Boolean).join(' - ');
}
