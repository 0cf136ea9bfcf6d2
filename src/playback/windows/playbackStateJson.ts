import { BaseItemDto } from '../../api/jellyfin/models';
import { bool, enumeration, int, list, nullWhenUnset, number, record, required, withDefault } from '../../records';
import { INIT_MODES, PLAYBACK_STATUSES, type PlaybackState, REPEAT_MODES, VIDEO_FITS } from '../PlaybackState';
import { readQueueEntry, type SharedEntry, writeQueueEntry } from '../queue/queueEntryJson';

/** What other windows of the app know of the player. */
interface SharedState {
  state: PlaybackState;
  positionMs: number;
  /** Before the last change. */
  previousPositionMs?: number;
}

/** What plays in one window, and goes on in another. */
export interface HandedOver extends SharedState {
  /** The version that plays, as the server would maybe choose another one there. */
  mediaSourceId?: string;
  /** It still plays where it comes from, and here once that says so, or has gone. */
  isOnItsWay?: boolean;
  /** Which the main window doesn't know any more. */
  bitrateLimit?: number;
}

const words = <W extends string>(name: string, known: readonly W[]) =>
  enumeration(name, () => Object.fromEntries<string>(known.map(word => [word, word])) as Record<W, string>);

const wholePart = { ...int, isWhole: false, read: (json: unknown) => Math.trunc(number.read(json)) };

const queueEntry = {
  name: 'QueueEntry',
  read: readQueueEntry,
  write: (entry: SharedEntry) =>
    Object.fromEntries(Object.entries(writeQueueEntry(entry)).filter(([, value]) => value !== null)),
  equals: (a: SharedEntry, b: SharedEntry) => a === b,
  hash: () => 0,
  print: ({ title }: SharedEntry) => title,
};

const sharedState = record('PlaybackState', () => ({
  queue: withDefault(list(queueEntry), []),
  currentItemIndex: nullWhenUnset(wholePart),
  status: withDefault(words('PlaybackStatus', PLAYBACK_STATUSES), 'Stopped'),
  isShuffling: withDefault(bool, false),
  repeatMode: withDefault(words('RepeatMode', REPEAT_MODES), 'RepeatAll'),
  currentVolume: withDefault(number, 100),
  videoDisplayMode: withDefault(words('VideoFit', VIDEO_FITS), 'contain'),
  isMuted: withDefault(bool, false),
  currentTimeNotifier: required(record('Position', () => ({ value: required(int), oldValue: nullWhenUnset(int) }))),
  currentVideoStreamIndex: nullWhenUnset(wholePart),
  currentAudioStreamIndex: nullWhenUnset(wholePart),
  currentSubtitleStreamIndex: nullWhenUnset(wholePart),
  playbackRate: withDefault(number, 1),
  subtitleScaleFactor: withDefault(number, 0.75),
  subtitleDelay: withDefault(int, 0),
  subtitleOffset: withDefault(
    record('Offset', () => ({ dx: required(number), dy: required(number) })),
    { dx: 0, dy: 0 },
  ),
  initiator: nullWhenUnset(BaseItemDto),
  playbackInitMode: withDefault(words('InitMode', INIT_MODES), 'Item'),
}));

/** Times are whole milliseconds. */
export const writePlaybackState = ({ state, positionMs, previousPositionMs }: SharedState): unknown =>
  sharedState.write({
    ...state,
    subtitleDelay: Math.trunc(state.subtitleDelayMs),
    currentTimeNotifier: {
      value: Math.trunc(positionMs),
      oldValue: previousPositionMs === undefined ? undefined : Math.trunc(previousPositionMs),
    },
  });

/** What "initialize" says to play, if anything. */
export function parsePlaybackStateMessage(text: string): SharedState | undefined {
  const { playbackState } = JSON.parse(text || '{}');
  return Object.keys(playbackState ?? {}).length > 0 ? readPlaybackState(playbackState) : undefined;
}

export function readHandedOver(text: string): HandedOver {
  const { playbackState, mediaSourceId, isOnItsWay, bitrateLimit } = JSON.parse(text);
  return { ...readPlaybackState(playbackState), mediaSourceId, isOnItsWay, bitrateLimit };
}

export function writeHandedOver({ state, mediaSourceId, isOnItsWay, bitrateLimit, ...position }: HandedOver): string {
  // Where the user has chosen no version, the server does it there too.
  const queue = state.queue.map(entry => {
    const { mediaSourceIndex = -1, ...chosen } = entry.chosen ?? {};
    return { ...entry, chosen: { ...chosen, mediaSourceIndex } };
  });
  const playbackState = writePlaybackState({ state: { ...state, queue }, ...position });
  return JSON.stringify({ playbackState, mediaSourceId, isOnItsWay, bitrateLimit });
}

export function readPlaybackState(json: unknown): SharedState {
  const { subtitleDelay: subtitleDelayMs, currentTimeNotifier, ...state } = sharedState.read(json);
  const { value: positionMs, oldValue: previousPositionMs } = currentTimeNotifier;
  return { state: { ...state, subtitleDelayMs }, positionMs, previousPositionMs };
}
