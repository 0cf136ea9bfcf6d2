import type {
  EntryEnd,
  PlayerCalls,
  PlayerEntry,
  PlayerNews,
  PlayerState,
  PlayerView,
  TrackKind,
} from '../../platform/Player';
import type { connectPlayer } from '../targets/local/connectPlayer';

const TICK_MS = 250;

/** Stands in for the player process: tells what libmpv would, of files that nobody has. */
export class TestPlayer implements Partial<PlayerCalls> {
  opensAfterMs = 10;
  showsAfterMs = 20;
  /** Addresses that it can't read. */
  unreadable = /^$/;
  /** What it was told, such as "seek 30 true". */
  orders: string[] = [];
  settings: Record<string, unknown> = {};
  view?: PlayerView;
  /** By its own counting. */
  tracks: { [kind in TrackKind]?: number | string } = {};
  readonly state: Partial<PlayerState> = {};
  private news?: PlayerNews;
  private leave = () => {};
  private list: PlayerEntry[] = [];
  private current?: PlayerEntry;
  private isShown = false;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly clock = setInterval(() => this.tick(), TICK_MS);

  /** Each of its entries is so long. */
  constructor(private readonly seconds: number) {}

  /** As the page does it. */
  readonly connect: typeof connectPlayer = async (_address, news, onGone) => {
    this.news = news;
    this.leave = onGone;
    const note = (name: string, told: unknown[]) =>
      this.orders.push([name, ...told.map(each => (typeof each === 'object' ? '…' : each))].join(' '));
    const calls = new Proxy(this as unknown as PlayerCalls, {
      get:
        (_, name: 'open') =>
        async (...told: Parameters<PlayerCalls['open']>) => {
          note(name, told);
          return this[name]?.(...told);
        },
    });
    return { calls, close: onGone };
  };
  listOrders = (name: string) => this.orders.filter(order => order.startsWith(name));
  end = () => clearInterval(this.clock);

  crash(): void {
    this.news = undefined;
    this.forget();
    this.leave();
  }
  /** It tells nothing any more. */
  hang = () => clearInterval(this.clock);
  /** The data ends long before the film. */
  breakOff = () => this.finish('short');
  /** Somebody has plugged them in. */
  plugIn = (...names: string[]) =>
    this.change({ 'audio-device': names[0], 'audio-device-list': names.map(name => ({ name, description: '' })) });
  /** It has played all that has come. */
  starve = (isEmpty: boolean) => this.change({ 'paused-for-cache': isEmpty });

  async open(entries: PlayerEntry[], startIndex: number, play: boolean): Promise<void> {
    this.list = [...entries];
    this.change({ pause: !play });
    this.finish('stopped');
    this.begin(entries[startIndex]);
  }
  async insert(entry: PlayerEntry, index: number): Promise<void> {
    this.list.splice(index, 0, entry);
  }
  async remove(index: number): Promise<void> {
    this.list.splice(index, 1);
  }
  async stop(): Promise<void> {
    this.list = [];
    this.finish('stopped');
  }
  async setPaused(pause: boolean): Promise<void> {
    this.change({ pause });
  }
  async seek(seconds: number): Promise<void> {
    if (!this.current) throw new Error('Nothing is open');
    this.show(seconds);
  }
  async selectTrack(kind: TrackKind, track: number | string): Promise<void> {
    this.tracks = { ...this.tracks, [kind]: track };
  }
  async setProperty(name: string, value: unknown): Promise<void> {
    this.settings[name] = value;
  }
  async setView(view: PlayerView): Promise<void> {
    this.view = view;
  }
  /** It knows but one. */
  setToneMapping = async (mode: string) => (mode === 'auto' ? mode : 'hable');
  async setAudioDevice(name: string): Promise<void> {
    if (!this.state['audio-device-list']?.some(device => device.name === name)) throw new Error('Silence');
    this.change({ 'audio-device': name });
  }
  async addSubtitle(source: { url: string } | { text: string }): Promise<number> {
    if ('url' in source && this.unreadable.test(source.url)) throw new Error('No subtitles');
    this.tracks.sub = 7;
    return 7;
  }
  listCodecs = async () => ['h264', 'aac'];

  private begin(entry: PlayerEntry | undefined): void {
    clearTimeout(this.timer);
    if (!entry) return;
    this.timer = setTimeout(() => {
      this.current = entry;
      if (this.unreadable.test(entry.url)) return this.finish('failed');
      this.tracks = { video: entry.videoTrack, audio: entry.audioTrack, sub: entry.subtitleTrack };
      this.news?.entryStarted(entry.id);
      this.change({ duration: this.seconds });
      this.show(entry.startSeconds ?? 0);
    }, this.opensAfterMs);
  }

  private show(seconds: number): void {
    this.isShown = false;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.isShown = true;
      this.change({ 'time-pos': seconds });
      this.news?.arrived();
    }, this.showsAfterMs);
  }

  private tick(): void {
    if (!this.isShown || this.state.pause) return;
    const seconds = this.state['time-pos']! + TICK_MS / 1000;
    this.change({ 'time-pos': seconds });
    if (seconds >= this.seconds) this.finish('completed');
  }

  private finish(how: EntryEnd['how']): void {
    const ended = this.current;
    this.forget();
    if (!ended) return;
    this.change({ 'time-pos': null, duration: null });
    this.news?.entryEnded({ id: ended.id, how });
    if (how === 'completed') this.begin(this.list[this.list.indexOf(ended) + 1]);
  }

  private forget(): void {
    clearTimeout(this.timer);
    this.current = undefined;
    this.isShown = false;
  }

  change(changes: Partial<PlayerState>): void {
    Object.assign(this.state, changes);
    this.news?.changed(changes);
  }
}
