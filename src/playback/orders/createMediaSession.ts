import type { createStore } from 'jotai';
import { pictureAddress } from '../../ui/cards';
import { createClock } from '../createClock';
import type { createPlayback } from '../createPlayback';
import { currentEntryOf, isUnderWay, nextIndexOf, type PlaybackState } from '../PlaybackState';
import type { QueueEntry } from '../queue/QueueEntry';
import { isBook } from '../targets/createBookReader';
import { makeSilence } from './makeSilence';

const STEP_SECONDS = 10;
/** The system counts on by itself. It is told only when that leads astray. */
const MOST_DRIFT_SECONDS = 0.5;
const PICTURE_WIDTH = 512;

type Playback = Pick<
  ReturnType<typeof createPlayback>,
  'stateAtom' | 'timesAtom' | 'setPaused' | 'seek' | 'next' | 'previous' | 'close'
>;

/** Shows the system what plays, and does what its panels, keys and headphones ask for. The answer ends it. */
export function createMediaSession(store: ReturnType<typeof createStore>, playback: Playback): () => void {
  const session = navigator.mediaSession;
  const silence = new Audio();
  silence.loop = true;
  let shown: QueueEntry | undefined;
  const clock = createClock();

  const seekBy = (seconds: number) => {
    const { durationSeconds: duration = Number.POSITIVE_INFINITY } = store.get(playback.timesAtom); // a live channel has no end
    return playback.seek(Math.min(duration, Math.max(0, clock.read() + seconds)));
  };

  function tellState(): void {
    const state = store.get(playback.stateAtom);
    const current = currentEntryOf(state);
    const entry = isBook(current?.item) ? undefined : current;
    if (entry && entry !== shown && state.status === 'Buffering') return; // the browser's sound would hold up the film's
    if (entry !== shown) session.metadata = entry ? describe(entry) : null;
    shown = entry;
    const isPlaying = isUnderWay(state);
    session.playbackState = entry ? (isPlaying ? 'playing' : 'paused') : 'none';
    offerActions(entry && state);
    followSilence(entry !== undefined, isPlaying);
    tellPosition();
  }

  /** What can't be done now is offered nowhere. */
  function offerActions(state: PlaybackState | undefined): void {
    const offer = (action: MediaSessionAction, isPossible: unknown, act: MediaSessionActionHandler) =>
      session.setActionHandler(action, state && isPossible ? act : null);
    offer('play', true, () => playback.setPaused(false));
    offer('pause', true, () => playback.setPaused(true));
    offer('stop', true, () => playback.close());
    offer('previoustrack', state?.currentItemIndex, () => playback.previous());
    offer('nexttrack', state && nextIndexOf(state) !== undefined, () => playback.next());
    offer('seekto', true, ({ seekTime = 0 }) => playback.seek(seekTime));
    offer('seekbackward', true, ({ seekOffset = STEP_SECONDS }) => seekBy(-seekOffset));
    offer('seekforward', true, ({ seekOffset = STEP_SECONDS }) => seekBy(seekOffset));
  }

  /** The browser has a session only for what it plays itself, and that has to be heard: 20 seconds of nothing. */
  function followSilence(isThere: boolean, isPlaying: boolean): void {
    if (isThere && !silence.src) silence.src = URL.createObjectURL(makeSilence());
    if (isPlaying && silence.paused)
      silence.play().catch(() => {}); // before the first press the browser refuses
    else if (!isPlaying) silence.pause();
    if (isThere || !silence.src) return;
    URL.revokeObjectURL(silence.src);
    silence.removeAttribute('src');
    silence.load();
  }

  function tellPosition(): void {
    const { seconds, durationSeconds: duration, speed } = store.get(playback.timesAtom);
    clock.run(store.get(playback.stateAtom).status === 'Playing' ? speed : 0);
    clock.set(seconds);
    if (shown && duration)
      session.setPositionState({ duration, position: Math.min(seconds, duration), playbackRate: speed });
    else session.setPositionState();
  }

  function followPosition(): void {
    const { seconds } = store.get(playback.timesAtom);
    if (shown && Math.abs(seconds - clock.read()) > MOST_DRIFT_SECONDS) tellPosition();
  }

  const ends = [store.sub(playback.stateAtom, tellState), store.sub(playback.timesAtom, followPosition)];
  return () => {
    for (const end of ends) end();
    followSilence(false, false);
  };
}

function describe({ title, item, artist: albumArtist, pictureUrl }: QueueEntry): MediaMetadata {
  const artist = item?.artists?.join(', ') || albumArtist; // a sampler has "Various Artists"
  const artwork = pictureUrl === undefined ? [] : [{ src: pictureAddress(pictureUrl, PICTURE_WIDTH) }];
  return new MediaMetadata({ title, artist, album: item?.album, artwork });
}
