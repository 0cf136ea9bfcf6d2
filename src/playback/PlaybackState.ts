import type { BaseItemDto } from '../api/jellyfin/models';
import type { PlaybackTrouble } from './PlaybackTrouble';
import type { QueueEntry } from './queue/QueueEntry';

export const PLAYBACK_STATUSES = ['Stopped', 'Playing', 'Paused', 'Buffering', 'Error'] as const;
type PlaybackStatus = (typeof PLAYBACK_STATUSES)[number];

export const REPEAT_MODES = ['RepeatNone', 'RepeatOne', 'RepeatAll'] as const;
export type RepeatMode = (typeof REPEAT_MODES)[number];

export const INIT_MODES = ['Unknown', 'Shuffle', 'Item', 'ShuffleItem'] as const;
type InitMode = (typeof INIT_MODES)[number];

/** How a film that has another shape than the screen fits into it. */
export const VIDEO_FITS = ['fill', 'contain', 'cover', 'fitWidth', 'fitHeight', 'none', 'scaleDown'] as const;
export type VideoFit = (typeof VIDEO_FITS)[number];
export const readVideoFit = (stored: unknown): VideoFit => VIDEO_FITS.find(fit => fit === stored) ?? 'contain';

/** What plays, what follows, and how. The position changes too often to be here: `Times` has it. */
export interface PlaybackState {
  readonly queue: readonly QueueEntry[];
  readonly currentItemIndex?: number;
  readonly status: PlaybackStatus;
  /** The user wants it to rest, maybe before it has come. */
  readonly isPaused?: boolean;
  /** With the status "Error". */
  readonly trouble?: PlaybackTrouble;
  /** A film plays on a receiver, and the user looks at the pages meanwhile. */
  readonly isAside?: boolean;
  readonly isShuffling: boolean;
  readonly repeatMode: RepeatMode;
  /** 0 to 100. */
  readonly currentVolume: number;
  readonly isMuted: boolean;
  readonly videoDisplayMode: VideoFit;
  /** As the server counts the streams of a file. -1: none is wanted. Absent: nothing was chosen yet. */
  readonly currentVideoStreamIndex?: number;
  readonly currentAudioStreamIndex?: number;
  readonly currentSubtitleStreamIndex?: number;
  /** As it was asked for; the engine plays from half to double speed. */
  readonly playbackRate: number;
  readonly subtitleScaleFactor: number;
  readonly subtitleDelayMs: number;
  readonly subtitleOffset: { readonly dx: number; readonly dy: number };
  /** The item from which the queue was started. */
  readonly initiator?: BaseItemDto;
  readonly playbackInitMode: InitMode;
}

export const STOPPED: PlaybackState = {
  queue: [],
  status: 'Stopped',
  isShuffling: false,
  repeatMode: 'RepeatAll',
  currentVolume: 100,
  isMuted: false,
  videoDisplayMode: 'contain',
  playbackRate: 1,
  subtitleScaleFactor: 0.75,
  subtitleDelayMs: 0,
  subtitleOffset: { dx: 0, dy: 0 },
  playbackInitMode: 'Unknown',
};

export const currentEntryOf = ({ queue, currentItemIndex = -1 }: PlaybackState): QueueEntry | undefined =>
  queue[currentItemIndex];

/** Something plays, or is going to once it has come. */
export const isUnderWay = ({ status, isPaused }: PlaybackState): boolean =>
  !isPaused && (status === 'Playing' || status === 'Buffering');

/** Where the queue goes on. Nowhere after its last entry, unless it repeats. */
export function nextIndexOf({ queue, currentItemIndex, repeatMode }: PlaybackState): number | undefined {
  if (currentItemIndex === undefined || queue.length === 0) return undefined;
  if (currentItemIndex + 1 < queue.length) return currentItemIndex + 1;
  return repeatMode === 'RepeatAll' ? 0 : undefined;
}

/** What begins by itself after the current entry. Nothing, where that one begins again. */
export function followingOf(state: PlaybackState): QueueEntry | undefined {
  return state.repeatMode === 'RepeatOne' ? undefined : state.queue[nextIndexOf(state) ?? -1];
}
