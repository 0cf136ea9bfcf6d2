import { answerWindows, host, store } from '../../core/host';
import { currentEntryOf } from '../PlaybackState';
import { isLentAtom, playback } from '../playback';
import { controlWindowCalls } from './controlWindowCalls';

/** Plays what it is handed, and does what other windows say. At the end this window stays, for what comes next. */
export function playForLauncher(): void {
  answerWindows({
    ...controlWindowCalls(playback),
    onExit: (_: undefined, from: number) => from === 0 && store.set(isLentAtom, false),
  });
  store.sub(playback.stateAtom, () => {
    const state = store.get(playback.stateAtom);
    if (state.status === 'Stopped' && currentEntryOf(state)) void playback.close(); // it ran out
  });
  void playback.warmUp().then(() => host.tellWindows('onReady', undefined));
}
