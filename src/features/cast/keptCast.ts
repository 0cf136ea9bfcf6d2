import { store } from '../../core/host';
import { type Preferences, preferencesAtom } from '../../core/Preferences';
import type { Receiver } from '../../platform/Receivers';
import type { PlaybackState } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { requireAccount } from '../../session/accountAtom';

const KEY = 'castSession';

/** What a page that is loaded anew must know to go on with what a receiver plays. The receiver itself tells the rest. */
export interface KeptCast extends ReturnType<typeof describe> {
  readonly receiver: Receiver;
  readonly runId: string;
  readonly userId: string;
}

export async function readCast(): Promise<KeptCast | undefined> {
  const kept = (await store.get(preferencesAtom)).read(KEY);
  return typeof kept === 'string' ? JSON.parse(kept) : undefined;
}

export async function forgetCast(): Promise<void> {
  await (await store.get(preferencesAtom)).store(KEY);
}

/** Follows the queue from now on. The answer ends that, and forgets all. */
export function keepCast(receiver: Receiver, runId: string): () => void {
  const preferences = store.get(preferencesAtom) as Preferences; // it is there before the first page
  const { userId } = requireAccount();
  let kept = '';
  const keep = () => {
    const cast: KeptCast = { receiver, runId, userId, ...describe(store.get(playback.stateAtom)) };
    const text = JSON.stringify(cast);
    if (text !== kept) preferences.store(KEY, text).catch(() => {}); // the host tells of a full disk
    kept = text;
  };
  keep();
  const stop = store.sub(playback.stateAtom, keep);
  return () => {
    stop();
    forgetCast().catch(() => {}); // as above
  };
}

const describe = (state: PlaybackState) => ({
  entries: state.queue.map(describeEntry),
  choices: {
    isShuffling: state.isShuffling,
    repeatMode: state.repeatMode,
    playbackRate: state.playbackRate,
    currentVideoStreamIndex: state.currentVideoStreamIndex,
    currentAudioStreamIndex: state.currentAudioStreamIndex,
    currentSubtitleStreamIndex: state.currentSubtitleStreamIndex,
  },
});

/** What the server doesn't know of it. */
const describeEntry = ({ key, id, title, isFurtherPart, isBeforeFilm }: QueueEntry) => ({
  key,
  id,
  title,
  isFurtherPart,
  isBeforeFilm,
});
