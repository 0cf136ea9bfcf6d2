import { MediaSourceInfo } from '../api/jellyfin/models';
import { answerWindows, host, store } from '../core/host';
import { type Choices, choicesOf } from './choicesOf';
import { currentEntryOf, type PlaybackState } from './PlaybackState';
import { isLentAtom, playback } from './playback';
import { readPlaybackState } from './playbackStateJson';
import { playerCalls } from './playerCalls';
import type { ToldStream } from './targets/createWindowPlayer';

/** By then a main window that knows this one has sent its film. One that was loaded anew does not. */
const LONGEST_EMPTY_MS = 30_000;

/** Plays what the main window hands over, does what it says, and tells it how far that is. Without it the film goes on. */
export function playForMainWindow(): void {
  const read = (text: string) => readPlaybackState(JSON.parse(text).playbackState);
  const readState = () => store.get(playback.stateAtom);
  const tell = (topic: string, news?: unknown) => void host.tellWindows(topic, news).catch(() => {});
  /** What the main window knows, so that it hears nothing twice. */
  let toldChoices = '';
  answerWindows({
    initialize(text: string) {
      const { state, positionMs } = read(text);
      void playback.takeOver(state, positionMs / 1000);
      return true;
    },
    waitAt: playback.waitAt,
    queueChanged: (text: string) => playback.followOwner(read(text).state),
    choicesChanged(choices: Choices) {
      toldChoices = JSON.stringify({ ...allChoicesOf(readState()), ...choices });
      return playback.followChoices(choices);
    },
    onExit: (_: undefined, from: number) => from === 0 && store.set(isLentAtom, false),
    async shutdownNow() {
      await playback.setPaused(true);
      setTimeout(() => window.close()); // after the answer
      return true;
    },
    ...playerCalls(playback),
  });

  store.sub(playback.timesAtom, () => {
    const { seconds, loadedSeconds } = store.get(playback.timesAtom);
    if (!currentEntryOf(readState())) return; // a player that is closed goes back to 0
    tell('onPositionChanged', seconds);
    tell('onBufferedDurationChanged', loadedSeconds);
  });
  store.sub(playback.streamAtom, () => {
    const stream = store.get(playback.streamAtom);
    if (!stream) return;
    const { address: _, source, ...others } = stream;
    const told: ToldStream = { ...others, source: source && MediaSourceInfo.write(source) };
    tell('onStreamChanged', told);
  });
  store.sub(playback.stateAtom, () => {
    const state = readState();
    if (!currentEntryOf(state)) return window.close();
    if (state.status === 'Stopped') return tell('onRanOut');
    tell('onIndexChanged', state.currentItemIndex);
    const choices = allChoicesOf(state);
    if (JSON.stringify(choices) !== toldChoices) tell('onChoicesChanged', choices);
    toldChoices = JSON.stringify(choices);
    if (state.status === 'Error') return tell('onFailed', state.trouble);
    tell('onPlaying', !state.isPaused);
    tell('onBufferingStatusChanged', state.status === 'Buffering');
  });
  void playback.warmUp().then(() => {
    tell('onReady');
    setTimeout(() => !currentEntryOf(readState()) && window.close(), LONGEST_EMPTY_MS);
  });
}

const allChoicesOf = (state: PlaybackState) => ({
  ...choicesOf(state),
  currentAudioStreamIndex: state.currentAudioStreamIndex,
  currentSubtitleStreamIndex: state.currentSubtitleStreamIndex,
});
