import type { PlaybackState } from '../PlaybackState';
import type { PlaybackTrouble } from '../PlaybackTrouble';
import type { QueueEntry } from '../queue/QueueEntry';
import type { HandedOverStreams } from '../streams/chosenIn';
import type { Stream } from '../streams/findStream';

/** What produces the picture: the player of this machine, another window, a receiver in the network, a book's reader. */
export type VideoPlayerType = 'engine' | 'window' | 'receiver' | 'reader';

/**
 * Something that plays the queue: the player of this machine, a receiver in the living room, another window. It reads
 * the user's wishes (volume, speed, streams, order) from the playback state. Where a way is absent, it can't do that.
 */
export interface PlaybackTarget {
  readonly type: VideoPlayerType;
  /** As the user knows it. Absent for this machine. */
  readonly name?: string;
  /** Once it was stopped, what is chosen next plays on this machine. */
  readonly endsWithFilm?: boolean;
  /** Has the entry ready at this place while it still plays elsewhere. Fails where it can't. */
  prepare?(entry: QueueEntry, start: Start): Promise<void>;
  /** Plays this entry of the queue from there; what follows, it takes from the queue. Fails where it can't. */
  play(entry: QueueEntry, start: Start): Promise<void>;
  /** The entries after this one, their order or the repeat mode have changed. */
  followQueue(): void;
  setPaused(isPaused: boolean): Promise<void>;
  seek(seconds: number): Promise<void>;
  followSpeed?(): Promise<void>;
  followVolume?(): Promise<void>;
  /** Of the picture and its subtitles. */
  followLook?(): Promise<void>;
  /** By the index of the server's stream; -1 for none. */
  selectStream?(type: 'audio' | 'subtitle', index: number): Promise<void>;
  /** In bits per second. Fails where the server refuses; then all stays as it was. */
  limitStream?(bitrate: number | undefined): Promise<void>;
  /** Falls silent. The queue stays as it is. */
  stop(): Promise<void>;
  /** Another target plays from now on. */
  leave?(): void;
}

/** Nobody misses so little of a film that moves. To jump there would take longer. */
export const UNNOTICED_SECONDS = 0.5;

export interface Start {
  readonly seconds: number;
  readonly isPaused?: boolean;
  /** The entry comes from another target, and keeps its sound and subtitles. */
  readonly streams?: HandedOverStreams;
}

/** Where the entry is. It changes some times a second. */
export interface Times {
  readonly seconds: number;
  /** Absent for a live channel, which has no end. */
  readonly durationSeconds?: number;
  /** Up to here it is loaded. */
  readonly loadedSeconds?: number;
  /** How fast it really plays. */
  readonly speed: number;
}

/** What a target tells. Once another one plays, nobody listens to it. */
export interface TargetNews {
  read(): PlaybackState;
  readTimes(): Times;
  /** "isAhead": nothing is seen or heard there yet. */
  tellTimes(changes: Partial<Times>, isAhead?: boolean): void;
  tellStatus(status: 'Playing' | 'Paused' | 'Buffering'): void;
  tellTrouble(trouble: PlaybackTrouble): void;
  /** Its own, which this machine doesn't take over. */
  tellVolume(currentVolume: number, isMuted: boolean): void;
  /** What is chosen there: the streams, as the server counts them, and how they look and sound. */
  tellStreams(streams: Partial<PlaybackState>): void;
  /** The entry is open, by this stream. The server hears of it from here. */
  started(stream?: Stream): void;
  /** It has gone on by itself. */
  movedOn(entry: QueueEntry): void;
  /** The entry has ended, and nothing followed by itself. */
  ranOut(): void;
  /** Switched off or closed: this machine goes on. */
  gone(): void;
}

export type CreateTarget = (news: TargetNews) => PlaybackTarget;
