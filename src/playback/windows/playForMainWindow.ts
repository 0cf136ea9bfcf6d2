import { MediaSourceInfo } from '../../api/jellyfin/models';
import { answerWindows, host, store } from '../../core/host';
import { allChoicesOf, type Choices } from '../choicesOf';
import { currentEntryOf } from '../PlaybackState';
import { bitrateLimit, isLentAtom, playback } from '../playback';
import type { ToldStream } from '../targets/createWindowPlayer';
import { readHandedOver } from './playbackStateJson';
import { playerCalls } from './playerCalls';

/** By then a main window that knows this one has sent its film. One that was loaded anew does not. */
const LONGEST_EMPTY_MS = 30_000;

/** The user has stopped it here. The main window would go on with it. */
const endFilm = () =>
  host
    .callWindow(0, 'close')
    .catch(() => {}) // it may have gone
    .finally(() => window.close());

/** Plays what the main window hands over, does what it says, and tells it how far that is. Without it the film goes on. */
export function playForMainWindow(): void {
  bitrateLimit.keep();
  const readState = () => store.get(playback.stateAtom);
  const tell = (topic: string, news?: unknown) => void host.tellWindows(topic, news).catch(() => {});
  /** The main window still plays it. If that goes now, it goes on here. */
  let isOnItsWay = false;
  /** What the main window knows, so that it hears nothing twice. */
  let toldChoices = '';
  /** A window that hasn't got one yet stops nothing. */
  let hasFilm = false;
  answerWindows({
    initialize(text: string) {
      const handedOver = readHandedOver(text);
      isOnItsWay = handedOver.isOnItsWay ?? false;
      void playback.takeOver(handedOver);
      return true;
    },
    waitAt: playback.waitAt,
    queueChanged: (text: string) => playback.followOwner(readHandedOver(text).state),
    choicesChanged(choices: Choices) {
      toldChoices = JSON.stringify({ ...allChoicesOf(readState()), ...choices });
      return playback.followChoices(choices);
    },
    onExit(_: undefined, from: number) {
      if (from !== 0) return;
      store.set(isLentAtom, false);
      if (!currentEntryOf(readState())) window.close();
      else if (isOnItsWay) void playback.setPaused(false);
    },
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
    const hadFilm = hasFilm;
    hasFilm = currentEntryOf(state) !== undefined;
    if (!hasFilm) return void (hadFilm && endFilm());
    if (state.status === 'Stopped') return tell('onRanOut');
    if (!state.isPaused) isOnItsWay = false;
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
