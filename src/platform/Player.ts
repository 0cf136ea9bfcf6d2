/** What the page may ask of the host so that something plays. */
export interface PlayerHostCalls {
  /** Where a new player waits for this page, and ends with its connection. Fails where libmpv is missing. */
  startPlayer(): Promise<string>;
  /**
   * An address of this machine at which the player gets the stream. The headers go to the stream's own server only; the
   * player never sees them.
   */
  openStream(url: string, headers: Record<string, string>): Promise<string>;
  /** Its address ends. */
  closeStream(address: string): Promise<void>;
}

export interface Size {
  width: number;
  height: number;
}

/** How a film that has another shape than its place on the screen fills that. */
export type PictureFit = 'contain' | 'cover' | 'fill' | 'fitWidth' | 'fitHeight';

/** The place of the film on the screen. */
export interface PlayerView extends Size {
  fit: PictureFit;
  /** How much lower the user wants drawn subtitles, as a share of its height. */
  subtitleShift: number;
  /** At its lower end, as a share of its height: there nobody can read them. */
  covered: number;
  /** In a window that shows nothing but the film: the player draws all subtitles there. */
  isApart?: boolean;
}

export interface PlayerEntry {
  id: string;
  /** An address of the host's relay, or a file. It never carries a token. */
  url: string;
  startSeconds?: number;
  /** A channel, whose stream goes on with what it shows now wherever the player asks for it again. */
  isOnAir?: boolean;
  /** As the player counts them; else it chooses. */
  videoTrack?: number;
  audioTrack?: number | 'auto' | 'no';
  subtitleTrack?: number | 'auto' | 'no';
}

export interface AudioDevice {
  name: string;
  description: string;
}

export type LoopMode = 'none' | 'single' | 'loop';
export type TrackKind = 'video' | 'audio' | 'sub';
interface Track {
  id: number;
  type: TrackKind;
  selected: boolean;
  external: boolean;
  default: boolean;
  forced: boolean;
  codec?: string;
  lang?: string;
  title?: string;
  'demux-channel-count'?: number;
  'demux-rotation'?: number;
}

/** What libmpv reports, under its own names; null while it does not apply. Times are seconds. */
export interface PlayerState {
  'time-pos': number | null;
  duration: number | null;
  'demuxer-cache-time': number | null; // position up to which the stream is loaded
  pause: boolean;
  'paused-for-cache': boolean | null; // "buffering"
  'playlist-pos': number;
  'playlist-count': number;
  speed: number;
  volume: number;
  mute: boolean;
  'track-list': Track[];
  'sub-text': string | null; // of text formats only: the page draws it, with the styles that stand in braces
  'audio-device-list': AudioDevice[];
  'audio-device': string; // the wish, which says nothing about what really sounds
  'current-ao': string | null; // "null": nothing could be opened, and the film plays without a sound
  'video-params': { dw?: number; dh?: number; gamma?: string } | null; // the film's size on the screen
}

/**
 * `completed`: played to its end. `short`: the data ended long before the film, as with a broken download.
 * `stopped`: somebody chose something else. `failed`: could not be opened; the player waits for the next order.
 */
export type EntryEnd = { id: string; how: 'completed' | 'short' | 'stopped' | 'failed'; reason?: string };

/** What the page may ask of the player. */
export interface PlayerCalls {
  open(entries: PlayerEntry[], startIndex: number, play: boolean): Promise<void>;
  insert(entry: PlayerEntry, index: number): Promise<void>;
  move(from: number, to: number): Promise<void>;
  remove(index: number): Promise<void>;
  jump(index: number): Promise<void>;
  stop(): Promise<void>;
  setPaused(paused: boolean): Promise<void>;
  seek(seconds: number, exact: boolean): Promise<void>;
  setLoopMode(mode: LoopMode): Promise<void>;
  selectTrack(kind: TrackKind, id: number | 'auto' | 'no'): Promise<void>;
  /** Shows it at once. The answer is the number of its track. */
  addSubtitle(source: { url: string } | { text: string }, title: string, language: string): Promise<number>;
  /** The answer is what it has in place of a mode that it doesn't know. */
  setToneMapping(mode: string): Promise<string>;
  /** Fails where nothing can be heard from it. Then the one before goes on. */
  setAudioDevice(name: string): Promise<void>;
  /** For everything that is one plain property: speed, volume, sub-delay. */
  setProperty(name: string, value: string | number | boolean): Promise<void>;
  setView(view: PlayerView): Promise<void>;
  /** Names of all codecs that can be played here: they decide between direct play and transcoding. */
  listCodecs(): Promise<string[]>;
}

/** What the player tells the page. */
export interface PlayerNews {
  changed(changes: Partial<PlayerState>): void;
  /** Always comes before the start of the next entry. */
  entryEnded(end: EntryEnd): void;
  entryStarted(id: string): void;
  /** The first picture after a start or a seek is there. */
  arrived(): void;
  /** In libmpv's own words, such as of a codec that it can't read. What else is in the file may play on. */
  complained?(about: string): void;
}
