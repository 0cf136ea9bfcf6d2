import { answerWindows, host, store } from '../core/host';
import { currentEntryOf } from './PlaybackState';
import { isLentAtom, playback } from './playback';
import { readPlaybackState } from './playbackStateJson';

/** Plays what the main window hands over, does what it says, and tells it how far that is. Without it the film goes on. */
export function playForMainWindow(): void {
  const read = (text: string) => readPlaybackState(JSON.parse(text).playbackState);
  answerWindows({
    initialize(text: string) {
      const { state, positionMs } = read(text);
      void playback.takeOver(state, positionMs / 1000);
      return true;
    },
    queueChanged: (text: string) => playback.followOwner(read(text).state),
    onExit: (_: undefined, from: number) => from === 0 && store.set(isLentAtom, false),
    async shutdownNow() {
      await playback.setPaused(true);
      setTimeout(() => window.close()); // after the answer
      return true;
    },
    playbackPause: whenDone(() => playback.setPaused(true)),
    playbackPlay: whenDone(() => playback.setPaused(false)),
    playbackPlayPause: whenDone(playback.togglePause),
    playbackNext: whenDone(playback.next),
    playbackPrevious: whenDone(playback.previous),
    playbackJumpToIndex: (index: number) => void playback.playAt(index),
    playbackSeek: whenDone((milliseconds: number) => playback.seek(milliseconds / 1000)),
    playbackAudioIndex: whenDone((index: number) => playback.selectStream('audio', index)),
    playbackSubtitleIndex: whenDone((index: number) => playback.selectStream('subtitle', index)),
  });

  const tell = (topic: string, news?: unknown) => void host.tellWindows(topic, news).catch(() => {});
  const readState = () => store.get(playback.stateAtom);
  store.sub(playback.timesAtom, () => {
    const { seconds } = store.get(playback.timesAtom);
    if (currentEntryOf(readState())) tell('onPositionChanged', seconds); // a player that is closed goes back to 0
  });
  store.sub(playback.stateAtom, () => {
    const state = readState();
    if (!currentEntryOf(state)) return window.close();
    if (state.status === 'Stopped') return tell('onRanOut');
    tell('onIndexChanged', state.currentItemIndex);
    tell('onPlaying', !state.isPaused);
    tell('onBufferingStatusChanged', state.status === 'Buffering');
  });
  void playback.warmUp().then(() => tell('onReady'));
}

function whenDone<Argument>(work: (argument: Argument) => Promise<unknown>): (argument: Argument) => Promise<true> {
  return async argument => {
    await work(argument);
    return true;
  };
}
