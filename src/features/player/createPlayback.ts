import { atom, type createStore } from 'jotai';
import type { ApiClient } from '../../api/http/createApiClient';
import type { BaseItemDto, MediaSourceInfo } from '../../api/jellyfin/models';
import { ask, operations } from '../../api/jellyfin/operations';
import type { EntryEnd, PlayerHostCalls, PlayerState, Size, TrackKind } from '../../platform/Player';
import type { PlayItemsIntent } from '../items';
import { buildDeviceProfile } from './buildDeviceProfile';
import { buildStreamUrl } from './buildStreamUrl';
import { connectPlayer, type Player } from './connectPlayer';
import { listPlayable } from './listPlayable';

const TICKS_PER_SECOND = 10_000_000;
const REPORT_EVERY_MS = 15_000;
const MOST_BITS_PER_SECOND = 120_000_000;

/** What plays, for all who show it. */
export interface NowPlaying {
  readonly item: BaseItemDto;
  readonly hasNext: boolean;
  readonly hasPrevious: boolean;
  /** "loading" until the first picture or sound. */
  readonly status: 'loading' | 'playing' | 'failed';
  readonly engine: Partial<PlayerState>;
  /** Where its pictures come from. */
  readonly pictures?: string;
}

/** The user whose library plays. */
export interface Listener {
  server: ApiClient;
  userId: string;
  deviceId: string;
  streamHeaders: Record<string, string>;
}

interface Surroundings {
  store: ReturnType<typeof createStore>;
  host: PlayerHostCalls;
  readListener(): Listener | undefined;
  log(message: string, error: unknown): void;
}

/** One entry, from its choice until something else plays. */
interface Entry {
  readonly id: string;
  readonly item: BaseItemDto;
  readonly listener: Listener;
  source?: MediaSourceInfo;
  playSessionId?: string;
  stream?: string;
  isTranscoded: boolean;
  isReported: boolean;
  seconds: number;
}

export function createPlayback({ store, host, readListener, log }: Surroundings) {
  const nowPlayingAtom = atom<NowPlaying>();
  let queue: readonly BaseItemDto[] = [];
  let index = 0;
  let entry: Entry | undefined;
  let connection: Promise<{ player: Player; address: string; codecs: readonly string[] }> | undefined;
  let lastIntent: PlayItemsIntent | undefined;
  let reportedAt = 0;
  let entries = 0;

  const show = (changes: Partial<NowPlaying>) =>
    store.set(nowPlayingAtom, now => (now ? { ...now, ...changes } : undefined));

  return {
    nowPlayingAtom,

    async playItems(intent: PlayItemsIntent): Promise<boolean> {
      const listener = readListener();
      if (!listener) return false;
      const chosen = await listPlayable(listener.server, listener.userId, intent);
      if (chosen.items.length === 0) return false;
      queue = chosen.items;
      lastIntent = intent;
      return playAt(chosen.startIndex, intent.startPositionMs);
    },
    next: () => (index + 1 < queue.length ? playAt(index + 1, 0) : undefined),
    previous: () => ((entry?.seconds ?? 0) >= 20 || index === 0 ? seek(0) : playAt(index - 1, 0)),
    retry: () => playAt(index, (entry?.seconds ?? 0) * 1000),
    async togglePause() {
      const isPaused = store.get(nowPlayingAtom)?.engine.pause ?? false;
      await (await connection)?.player.calls.setPaused(!isPaused);
    },
    seek,
    async selectTrack(kind: TrackKind, id: number | 'no') {
      await (await connection)?.player.calls.selectTrack(kind, id);
    },
    async setVolume(volume: number) {
      await (await connection)?.player.calls.setProperty('volume', volume);
    },
    async resize(view: Size) {
      await (await connection)?.player.calls.resize(view);
    },
    async close() {
      const leaving = entry;
      entry = undefined;
      store.set(nowPlayingAtom, undefined);
      const open = await connection?.catch(() => undefined);
      await Promise.all([open?.player.calls.stop().catch(() => {}), leave(leaving)]); // a player that is gone is silent
    },
  };

  async function playAt(next: number, startPositionMs?: number): Promise<boolean> {
    const listener = readListener();
    const item = queue[next];
    if (!listener || !item) return false;
    const leaving = entry;
    const current: Entry = {
      id: String(++entries),
      item,
      listener,
      isTranscoded: false,
      isReported: false,
      seconds: startPositionMs === undefined ? savedSeconds(item) : startPositionMs / 1000,
    };
    entry = current;
    index = next;
    const place = { hasNext: next + 1 < queue.length, hasPrevious: next > 0 };
    store.set(nowPlayingAtom, now => ({ pictures: now?.pictures, item, ...place, status: 'loading', engine: {} }));
    void leave(leaving);
    try {
      await start(current);
      return true;
    } catch (error) {
      log('Nothing could be played', error);
      if (entry === current) show({ status: 'failed' });
      return false;
    }
  }

  /** Asks the server how, and hands the stream to the player. */
  async function start(current: Entry, mustTranscode = false): Promise<void> {
    const { listener, item } = current;
    connection ??= connect();
    const { player, address, codecs } = await connection;
    const { server, userId, deviceId } = listener;
    const isStarted = lastIntent?.items.some(({ id }) => id === item.id);
    const chosen = isStarted ? lastIntent : undefined; // versions and tracks belong to the item that was chosen
    const info = await ask(server, operations.getPlaybackInfo, {
      itemId: item.id ?? '',
      body: {
        userId,
        maxStreamingBitrate: MOST_BITS_PER_SECOND,
        startTimeTicks: 0,
        audioStreamIndex: chosen?.audioStreamIndex,
        subtitleStreamIndex: chosen?.subtitleStreamIndex,
        mediaSourceId: item.mediaSources?.[chosen?.mediaSourceIndex ?? -1]?.id,
        deviceProfile: buildDeviceProfile(codecs),
        enableDirectPlay: mustTranscode ? false : undefined,
        enableDirectStream: mustTranscode ? false : undefined,
        autoOpenLiveStream: true,
      },
    });
    const source = info?.mediaSources?.[0];
    const kind = item.mediaType === 'audio' ? 'audio' : 'videos';
    const stream = source && buildStreamUrl(server.address, source, kind, deviceId);
    if (!stream) throw new Error('The server has no stream for it');
    current.source = source;
    current.playSessionId = info?.playSessionId;
    current.isTranscoded = stream.isTranscoded;
    current.stream = await host.openStream(stream.url, listener.streamHeaders);
    if (entry !== current) return leave(current);
    show({ pictures: address });
    await player.calls.open([{ id: current.id, url: current.stream, startSeconds: current.seconds }], 0, true);
  }

  async function connect() {
    const address = await host.startPlayer();
    const player = await connectPlayer(
      address,
      {
        changed: noteChanges,
        entryStarted: noteStart,
        entryEnded: noteEnd,
        arrived: () => show({ status: 'playing' }),
      },
      () => {
        connection = undefined;
        if (entry) show({ status: 'failed' });
      },
    );
    return { player, address, codecs: await player.calls.listCodecs() };
  }

  function noteChanges(changes: Partial<PlayerState>): void {
    const now = store.get(nowPlayingAtom);
    if (!now || !entry) return;
    show({ engine: { ...now.engine, ...changes } });
    if (typeof changes['time-pos'] === 'number') entry.seconds = changes['time-pos'];
    const hasTurned = changes.pause !== undefined && changes.pause !== now.engine.pause;
    if (entry.isReported && (hasTurned || Date.now() - reportedAt >= REPORT_EVERY_MS)) void reportProgress(entry);
  }

  function noteStart(id: string): void {
    if (entry?.id === id) void reportStart(entry);
  }

  async function noteEnd({ id, how, reason }: EntryEnd): Promise<void> {
    const ended = entry;
    if (ended?.id !== id || how === 'stopped') return;
    if (how === 'completed' && index + 1 < queue.length) return void playAt(index + 1, 0);
    if (how === 'completed') {
      entry = undefined;
      store.set(nowPlayingAtom, undefined);
      return leave(ended);
    }
    log('The player has stopped', reason);
    if (how === 'failed' && !ended.isTranscoded) {
      // What can't be read as it is may still play as the server makes it.
      const isSaved = await start(ended, true).then(
        () => true,
        () => false,
      );
      if (isSaved) return;
    }
    if (entry === ended) show({ status: 'failed' });
  }

  async function seek(seconds: number): Promise<void> {
    await (await connection)?.player.calls.seek(Math.max(0, seconds), true);
  }

  async function reportStart(current: Entry): Promise<void> {
    current.isReported = true;
    reportedAt = Date.now();
    const { item, source, playSessionId, listener } = current;
    const body = { canSeek: true, itemId: item.id, mediaSourceId: source?.id, playSessionId };
    await ask(listener.server, operations.reportPlaybackStart, { body }).catch(error => log('No start report', error));
  }

  async function reportProgress(current: Entry): Promise<void> {
    reportedAt = Date.now();
    const { engine } = store.get(nowPlayingAtom) ?? { engine: {} as Partial<PlayerState> };
    const body = {
      itemId: current.item.id,
      playSessionId: current.playSessionId,
      canSeek: true,
      isPaused: engine.pause ?? false,
      isMuted: engine.volume === 0,
      volumeLevel: Math.round(engine.volume ?? 100),
      positionTicks: ticksOf(current.seconds),
    };
    const report = ask(current.listener.server, operations.reportPlaybackProgress, { body });
    await report.catch(error => log('No progress report', error)); // the film goes on without it
  }

  /** The last word about an entry, with its own session and position. */
  async function leave(left: Entry | undefined): Promise<void> {
    if (!left) return;
    const { listener, playSessionId, stream, item } = left;
    const { server, deviceId } = listener;
    if (stream) await host.closeStream(stream);
    if (left.isReported) {
      const body = { itemId: item.id, positionTicks: ticksOf(left.seconds), playSessionId };
      const report = ask(server, operations.reportPlaybackStopped, { body });
      await report.catch(error => log('No stop report', error));
    }
    if (left.isTranscoded && playSessionId) {
      const end = ask(server, operations.endEncoding, { deviceId, playSessionId });
      await end.catch(error => log('The server may go on encoding', error));
    }
  }
}

const savedSeconds = ({ userData }: BaseItemDto) => (userData?.playbackPositionTicks ?? 0) / TICKS_PER_SECOND;
/** Whole milliseconds, in ticks of 100 ns. */
const ticksOf = (seconds: number) => Math.trunc(seconds * 1000) * 10_000;
