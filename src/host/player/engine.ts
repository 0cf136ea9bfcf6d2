import { setTimeout } from 'node:timers/promises';
import { hideSecrets } from '../../common/hideSecrets';
import { takeTurns } from '../../common/takeTurns';
import type {
  LoopMode,
  PlayerCalls,
  PlayerEntry,
  PlayerNews,
  PlayerState,
  PlayerView,
  TrackKind,
} from '../../platform/Player';
import { Core, type CoreEvent, type EndReason } from './core';
import { hasGraphicsProcessor } from './hasGraphicsProcessor';
import { IDLE_STATE } from './idleState';
import { listSoundSystems } from './listSoundSystems';
import type { Value } from './nodes';
import { findToneMapping, type PicturePlan, planPicture } from './planPicture';
import { Screen } from './screen';
import { StateNews } from './stateNews';

export const OPTIONS = {
  vo: 'libmpv',
  panscan: '1.0', // it fills the size that is drawn, and cuts off what has no place there
  'sub-ass-force-margins': 'yes', // subtitles stay in what is left of the film
  'video-rotate': 'no', // libmpv can't draw a turned picture into memory: a filter turns it
  'sub-visibility': 'no',
  'vd-lavc-threads': '4', // each more delays the first picture; 4K at 137 pictures a second is enough
  hwdec: hasGraphicsProcessor() ? 'auto-copy-safe' : 'no', // "copy": the pictures have to come back into memory
  // libswscale's plain conversion: 0.5 ms a picture at 1080p, against 3 ms with the default (zimg)
  'sws-allow-zimg': 'no',
  'sws-fast': 'yes',
  'sws-scaler': 'bilinear',
  // Without these libmpv runs scripts, hands failing addresses to yt-dlp and looks for files beside the film.
  'load-scripts': 'no',
  ytdl: 'no',
  'autoload-files': 'no',
  'force-seekable': 'yes',
  'audio-pitch-correction': 'no',
  'audio-client-name': 'Quorvin', // in the volume control of the desktop
  title: `\${metadata/by-key/title:Quorvin}`, // there too: else the address of what has no title in its file
  ao: listSoundSystems(),
  'audio-fallback-to-null': 'yes', // without a sound device each file would end as a failure
  'audio-display': 'no', // the page shows the covers of songs
  'stream-buffer-size': '1MiB',
  'network-timeout': '0', // the relay waits for a server that has gone, and the page tells the user
  'prefetch-playlist': 'yes', // the next song is open before this one ends
  // Lists of streams come from the server: they must not name files or open ports of this machine.
  'demuxer-lavf-o': 'protocol_whitelist=[tcp,tls,data,http,https,crypto]',
};
const TRACK_PROPERTY = { video: 'vid', audio: 'aid', sub: 'sid' };
const SHORT_BY_SECONDS = 5;
/** A sound device that can be opened is open by then. */
const SOUND_TRIES = { times: 20, everyMs: 50 };
/**
 * While nothing moves, libmpv shows the line of this moment only after it has jumped to where it is, and that twice. The
 * end of a jump that was under way already can't be told from that of the first.
 */
const JUMPS_TO_LINE = 3;

/** Whoever knows this part of an address of the app gets what the user may have. */
const SECRET_PART = /http:\/\/127\.0\.0\.1:\d+\/[^/\s]+(\/relay\/[^/\s]+)?/g;

/** Whether the picture on the screen holds the lines of two moments, as those of television do. Many files don't tell. */
const IS_INTERLACED = 'video-frame-info/interlaced';
/** libmpv tells only changes. What two films have in common may have been gone between them for too short a moment. */
const OF_EACH_FILM = ['duration', 'video-params', IS_INTERLACED];

interface Playing {
  entry: PlayerEntry;
  isOpen: boolean;
  /** Its first picture or sound has come. */
  hasArrived?: true;
  hasPictures: boolean;
  isInterlaced: boolean;
  seconds: number;
  duration: number;
}

/** The queue and the operations of the app on top of one libmpv player. */
export class Engine implements PlayerCalls {
  /** That of most windows, whose memory is then ready before the page tells it. */
  private view: PlayerView = { width: 1920, height: 1080, fit: 'contain', subtitleShift: 0, covered: 0 };
  private toneMapping = 'auto';
  private plan: PicturePlan = planPicture(IDLE_STATE, this.view, this.toneMapping);
  private readonly news = new StateNews(changes => this.page?.changed(changes));
  /** By libmpv's own id, which stays the same when entries move. */
  private readonly entries = new Map<number, PlayerEntry>();
  private current?: Playing;
  private jumpsToLine = 0;
  /** Opening takes several steps: what is asked for meanwhile waits, else the one asked for before would play. */
  private readonly inOrder = takeTurns();
  private page?: PlayerNews;
  private readonly core: Core;
  readonly screen: Screen;

  constructor(options: Record<string, string> = {}) {
    this.core = new Core({ ...OPTIONS, ...options }, event => this.onEvent(event));
    this.screen = new Screen(this.core.handle, this.plan.size);
    for (const name of [...Object.keys(IDLE_STATE), IS_INTERLACED]) this.core.observe(name);
  }

  connect(page: PlayerNews): void {
    this.page = page;
    page.changed(this.news.state);
  }

  /** As soon as libmpv does. */
  async answer(): Promise<void> {
    await this.core.get('pause');
  }

  open(entries: PlayerEntry[], startIndex: number, play: boolean): Promise<void> {
    return this.inOrder(async () => {
      this.screen.hold(); // the last picture stays until the next one is there
      await this.empty();
      await this.core.set('pause', !play);
      await Promise.all(entries.map(entry => this.append(entry)));
      await this.jump(startIndex);
    });
  }

  async insert(entry: PlayerEntry, index: number): Promise<void> {
    await this.append(entry);
    const last = Number(await this.core.get('playlist-count')) - 1; // the news of it comes later
    if (index < last) await this.move(last, index);
  }

  /** `to` is the place that the entry has afterwards; libmpv counts from before the move. */
  async move(from: number, to: number): Promise<void> {
    await this.core.command('playlist-move', { index1: from, index2: to > from ? to + 1 : to });
  }

  async remove(index: number): Promise<void> {
    await this.core.command('playlist-remove', { index: String(index) });
  }

  async jump(index: number): Promise<void> {
    await this.core.command('playlist-play-index', { index: String(index) });
  }

  stop(): Promise<void> {
    return this.inOrder(() => this.empty());
  }

  private async empty(): Promise<void> {
    await this.core.command('stop'); // empties the list too
    this.entries.clear();
  }

  async setPaused(paused: boolean): Promise<void> {
    await this.inOrder(() => this.core.set('pause', paused)); // else one that is being opened would play
  }

  async seek(seconds: number, exact: boolean): Promise<void> {
    const target = Math.max(seconds, await this.findEarliest());
    await this.core.command('seek', { target, flags: exact ? 'absolute+exact' : 'absolute+keyframes' });
  }

  /** What a channel has shown can't be asked for again: libmpv would leap ahead to what comes next. */
  private async findEarliest(): Promise<number> {
    if (!this.current?.entry.isOnAir) return 0; // a song that the server converts can be had again from its beginning
    if (!(await this.core.get('partially-seekable').catch(() => false))) return 0;
    const held = (await this.core.get('demuxer-cache-state')) as { 'seekable-ranges': { start: number }[] };
    const starts = held['seekable-ranges'].map(({ start }) => start);
    return starts.length > 0 ? Math.min(...starts) : 0;
  }

  async setLoopMode(mode: LoopMode): Promise<void> {
    await this.core.set('loop-file', mode === 'single' ? 'inf' : 'no');
    await this.core.set('loop-playlist', mode === 'loop' ? 'inf' : 'no');
  }

  async selectTrack(kind: TrackKind, id: number | 'auto' | 'no'): Promise<void> {
    const isKnown = this.news.state['track-list'].some(
      track => track.type === kind && track.selected && track.id === id,
    );
    await this.core.set(TRACK_PROPERTY[kind], id);
    if (kind === 'sub' && id !== 'no' && !isKnown && this.news.state.pause) await this.findLine(JUMPS_TO_LINE);
  }

  private async findLine(jumps: number): Promise<void> {
    this.jumpsToLine = jumps - 1;
    await this.core.command('seek', { target: 0, flags: 'relative+exact' });
  }

  async addSubtitle(source: { url: string } | { text: string }, title: string, language: string): Promise<number> {
    const url = 'url' in source ? source.url : `memory://${source.text}`;
    await this.core.command('sub-add', { url, flags: 'select', title, lang: language });
    return Number(await this.core.get('sid'));
  }

  async setToneMapping(mode: string): Promise<string> {
    this.toneMapping = findToneMapping(mode);
    await this.followPlan();
    return this.toneMapping;
  }

  async setAudioDevice(name: string): Promise<void> {
    const before = this.news.state['audio-device'];
    await this.openSound(name);
    if (await this.isHeardFrom(name)) return;
    await this.openSound(before);
    throw new Error(`Nothing can be heard from ${name}`);
  }

  /** The first system that works plays. So that of the device comes first, and the others stand in once it is unplugged. */
  private async openSound(device: string): Promise<void> {
    await this.core.set('ao', device === 'auto' ? OPTIONS.ao : `${systemOf(device)},${OPTIONS.ao}`);
    await this.core.set('audio-device', device);
  }

  /** While nothing plays, nobody knows. */
  private async isHeardFrom(device: string): Promise<boolean> {
    for (let tried = 0; tried < SOUND_TRIES.times; tried++) {
      const output = await this.core.get('current-ao').catch(() => null);
      if (output) return device === 'auto' ? output !== 'null' : output === systemOf(device);
      await setTimeout(SOUND_TRIES.everyMs);
    }
    return true;
  }

  async setProperty(name: string, value: string | number | boolean): Promise<void> {
    await this.core.set(name, value);
  }

  async setView(view: PlayerView): Promise<void> {
    this.view = view;
    await this.followPlan();
  }

  async listCodecs(): Promise<string[]> {
    const decoders = (await this.core.get('decoder-list')) as { codec: string }[];
    return [...new Set(decoders.map(({ codec }) => codec))];
  }

  private async append(entry: PlayerEntry): Promise<void> {
    const answer = await this.core.command('loadfile', { url: entry.url, flags: 'append' });
    this.entries.set((answer as { playlist_entry_id: number }).playlist_entry_id, { ...entry });
  }

  private onEvent(event: CoreEvent) {
    switch (event.type) {
      case 'property':
        if (event.name === IS_INTERLACED) return event.value ? this.joinHalves() : undefined;
        return this.note(event.name as keyof PlayerState, event.value);
      case 'start':
        return this.begin(event.entryId);
      case 'opening':
        return void this.prepare().finally(event.proceed);
      case 'loaded':
        return this.opened();
      case 'restart':
        this.news.restart();
        this.readFilm();
        setImmediate(() => this.screen.release()); // the film's size comes with the same news
        if (this.jumpsToLine > 0) return void this.findLine(this.jumpsToLine).catch(report);
        return this.page?.arrived();
      case 'end':
        return this.finish(event.reason, event.error);
      case 'log':
        return this.complain(hideSecrets(event.text.replace(SECRET_PART, '')));
    }
  }

  private complain(about: string): void {
    console.error(about);
    this.page?.complained?.(about);
  }

  private begin(entryId: number): void {
    const entry = this.entries.get(entryId);
    this.screen.hold();
    this.current = entry && { entry, isOpen: false, hasPictures: false, isInterlaced: false, seconds: 0, duration: 0 };
  }

  /** All this is given here and not with the entry: there the position would hold for every round of a loop. */
  private async prepare(): Promise<void> {
    const entry = this.current?.entry;
    if (!entry) return;
    const { startSeconds, videoTrack, audioTrack = 'auto', subtitleTrack = 'auto' } = entry;
    const options = {
      aid: audioTrack,
      sid: subtitleTrack,
      ...(videoTrack && { vid: videoTrack }),
      ...(startSeconds && { start: String(startSeconds) }),
      ...(await this.findSongEnd().catch(() => undefined)), // a live station has none
    };
    const set = ([name, value]: [string, string | number]) => this.core.set(`file-local-options/${name}`, value);
    await Promise.all(Object.entries(options).map(set)).catch(report);
    entry.startSeconds = undefined;
  }

  /** AAC fills its last piece with silence, which would be heard between two songs. */
  private async findSongEnd(): Promise<{ end: string } | undefined> {
    const [format, tracks, duration] = await Promise.all(
      ['file-format', 'track-list', 'duration'].map(name => this.core.get(name)),
    );
    const isSong = (tracks as { type: string; albumart?: boolean }[]).every(
      ({ type, albumart }) => type === 'audio' || albumart,
    );
    return isSong && String(format).includes('mp4') ? { end: String(duration) } : undefined;
  }

  private readFilm(): void {
    const playing = this.current;
    if (!playing || playing.hasArrived) return;
    playing.hasArrived = true;
    for (const name of OF_EACH_FILM) {
      const tell = (value: Value) => playing === this.current && this.onEvent({ type: 'property', name, value });
      this.core.get(name).then(tell, () => {}); // a song has no pictures
    }
  }

  private opened(): void {
    if (!this.current) return;
    this.current.isOpen = true;
    this.page?.entryStarted(this.current.entry.id);
  }

  private finish(reason: EndReason, error?: string): void {
    if (!this.current) return;
    const { entry, isOpen, hasPictures, seconds, duration } = this.current;
    this.current = undefined;
    // "redirect": it was a list of addresses, as which libmpv also reads a stream whose first piece is missing.
    const hasFailed = reason === 'error' || reason === 'redirect';
    const isShort = reason === 'end' && hasPictures && duration - seconds > SHORT_BY_SECONDS; // the length of songs is often a guess
    if (hasFailed || isShort) this.halt();
    const how = hasFailed ? 'failed' : isShort ? 'short' : reason === 'end' ? 'completed' : 'stopped';
    if (isOpen || how !== 'stopped') this.page?.entryEnded({ id: entry.id, how, reason: error });
  }

  /** What follows a failure is for the page to decide. libmpv goes on by itself, and may have failed there too by now. */
  private halt(): void {
    this.entries.clear();
    this.core.command('playlist-play-index', { index: 'none' }).catch(report);
  }

  private note<Name extends keyof PlayerState>(name: Name, value: unknown): void {
    // Both are gone by the time the end is reported, so their last values are kept.
    if (this.current && name === 'time-pos') this.current.seconds = Number(value) || this.current.seconds;
    if (this.current && name === 'video-params') this.current.hasPictures ||= value !== null;
    if (this.current && name === 'duration') this.current.duration = Number(value) || this.current.duration;

    if (name === 'sub-text') return void this.readLines(value !== null).catch(report);
    this.news.set(name, (value ?? IDLE_STATE[name]) as PlayerState[Name]);
    if (name === 'track-list' || name === 'video-params') this.followPlan().catch(report);
  }

  /** From now on, as the joined ones don't tell it any more. */
  private joinHalves(): void {
    if (!this.current) return;
    this.current.isInterlaced = true;
    this.followPlan().catch(report);
  }

  /** libmpv tells only the plain text by itself. */
  private async readLines(areThere: boolean): Promise<void> {
    const lines = areThere ? await this.core.get('sub-text-ass') : null;
    this.news.set('sub-text', this.plan.drawsSubtitles ? null : (lines as string | null)); // else they would be there twice
  }

  private async followPlan(): Promise<void> {
    const before = this.plan;
    const { toneMapping, current } = this;
    this.plan = planPicture(this.news.state, this.view, toneMapping, current?.isInterlaced);
    const { size, options, drawsSubtitles } = this.plan;
    if (size.width !== before.size.width || size.height !== before.size.height) this.screen.resize(size);
    if (drawsSubtitles) this.news.set('sub-text', null);
    const changes = Object.entries(options).filter(([name, value]) => value !== before.options[name]);
    await Promise.all(changes.map(([name, value]) => this.core.set(name, value))); // all at once: the next plan may come
    if (before.drawsSubtitles && !drawsSubtitles) await this.readLines(true).catch(() => {}); // there may be no track now
  }
}

const report = (error: Error) => console.error(error.message);

/** "pulse" of "pulse/headphones". */
const systemOf = (device: string) => device.split('/', 1)[0];
