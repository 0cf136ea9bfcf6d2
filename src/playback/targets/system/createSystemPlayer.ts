import { takeTurns } from '../../../common/takeTurns';
import { followingOf } from '../../PlaybackState';
import type { ChosenStreams } from '../../PlayItemsIntent';
import type { QueueEntry } from '../../queue/QueueEntry';
import { buildCompactProfile } from '../../streams/deviceProfiles/buildCompactProfile';
import { createFarStreams, type FarStream, type FarSurroundings } from '../createFarStreams';
import type { CreateTarget } from '../PlaybackTarget';
import type { System } from './connectSystem';
import { Entry, Fraction } from './messageBytes';

const PLAYER = 'HostAVPlayerApi.';
const NEWS = 'AppAVPlayerApi.';
/** By their numbers. */
const REPEAT_MODES = ['RepeatNone', 'RepeatOne', 'RepeatAll'];

/**
 * Plays the queue with the player that the system brings along, while that shows films on a television. What it has once
 * got it keeps: where the queue is another one by then, the app chooses what follows.
 */
export function createSystemPlayer({ call, hear }: System, name: string, surroundings: FarSurroundings): CreateTarget {
  return news => {
    /** The place in it is the number by which the player knows an entry. */
    let queue: readonly QueueEntry[] = [];
    let items = new Map<QueueEntry, FarStream>();
    let first = 0;
    let current: QueueEntry | undefined;
    let started: QueueEntry | undefined;
    let isPlaying = false;
    let isBuffering = true;
    const inTurn = takeTurns();
    const { log } = surroundings;
    const streams = createFarStreams(surroundings);
    const ends = [
      hear(`${NEWS}onIndexChanged`, 'number', moveTo),
      hear(`${NEWS}onPositionChanged`, 'number', (seconds: number) => news.tellTimes({ seconds: cut(seconds) })),
      hear(`${NEWS}onPlaybackRateChanged`, 'number', (speed: number) => news.tellTimes({ speed })),
      hear(`${NEWS}onBufferedDurationChanged`, 'number', (seconds: number) =>
        news.tellTimes({ loadedSeconds: cut(seconds) }),
      ),
      hear(`${NEWS}onPlaying`, 'boolean', (told: boolean) => {
        isPlaying = told;
        followStatus();
      }),
      hear(`${NEWS}onItemCompleted`, 'undefined', () => {
        const next = followingOf(news.read());
        const goesOn = news.read().repeatMode === 'RepeatOne' || (next && items.has(next) && isInStep());
        if (!goesOn) news.ranOut();
      }),
      hear(`${NEWS}onBufferingStatusChanged`, 'boolean', (told: boolean) => {
        isBuffering = told;
        followStatus();
      }),
      hear(`${NEWS}onDurationChanged`, 'number', (seconds: number) =>
        news.tellTimes({ durationSeconds: cut(seconds) }),
      ),
    ];

    return {
      type: 'receiver',
      name,
      async play(entry, { seconds, isPaused, streams: handedOver }) {
        if (items.has(entry) && isInStep()) {
          begin(items.get(entry)!, seconds);
          await call(`${PLAYER}jumpToIndex`, queue.indexOf(entry));
          if (seconds > 0) await call(`${PLAYER}playbackSeek`, new Fraction(cut(seconds)));
        } else await load(entry, seconds, handedOver);
        await call(PLAYER + (isPaused ? 'pause' : 'play'));
      },
      followQueue() {
        void tell('setPlaylistMode', REPEAT_MODES.indexOf(news.read().repeatMode));
        if (isInStep()) sendRest();
      },
      setPaused: isPaused => tell(isPaused ? 'pause' : 'play'),
      async seek(seconds) {
        news.tellTimes({ seconds });
        await tell('playbackSeek', new Fraction(cut(seconds)));
      },
      followSpeed: () => tell('setPlaybackRate', new Fraction(news.read().playbackRate)),
      async stop() {
        forget();
        streams.forgetWishes();
        news.tellTimes({ seconds: 0, durationSeconds: undefined, loadedSeconds: undefined });
        await tell('standBy');
      },
      leave() {
        for (const end of ends) end();
      },
    };

    function tell(order: string, ...values: readonly unknown[]): Promise<void> {
      return call(PLAYER + order, ...values).catch(error => log('The player of the system does not obey', error));
    }

    async function load(entry: QueueEntry, seconds: number, handedOver?: ChosenStreams): Promise<void> {
      forget();
      const loaded = items;
      ({ queue } = news.read());
      first = queue.indexOf(entry);
      const item = await open(entry, handedOver);
      if (loaded !== items) return streams.release(item);
      items.set(entry, item);
      begin(item, seconds);
      await call(`${PLAYER}load`, [describe(item)], 0, new Fraction(cut(seconds)));
      sendRest();
    }

    /** One by one, first what follows. */
    function sendRest(): void {
      const loaded = items;
      const send = async () => {
        if (!isInStep()) return;
        ({ queue } = news.read());
        const all = queue.map((entry, index) => ({ entry, index }));
        for (const { entry, index } of [...all.slice(first + 1), ...all.slice(0, first)]) {
          if (loaded !== items || !isInStep()) return;
          if (items.has(entry)) continue;
          const item = await open(entry);
          if (loaded !== items) return streams.release(item);
          items.set(entry, item);
          await call(`${PLAYER}insertItem`, describe(item), index < first ? index : null);
        }
      };
      inTurn(send).catch(error => log('The player of the system does not know what follows', error));
    }

    /** What it has got is still what the user wants, maybe with more behind it. */
    function isInStep(): boolean {
      const wanted = news.read().queue;
      return queue.length > 0 && queue.every((entry, index) => entry === wanted[index]);
    }

    function moveTo(index: number): void {
      const entry = queue[index];
      const item = entry && items.get(entry);
      if (!item || entry === current) return;
      if (!isInStep()) return void news.ranOut();
      news.movedOn(entry);
      begin(item, 0);
    }

    function begin({ entry, indexes }: FarStream, seconds: number): void {
      current = entry;
      started = undefined;
      news.tellTimes({ seconds, durationSeconds: entry.durationSeconds || undefined, loadedSeconds: undefined });
      news.tellStreams(indexes);
    }

    function followStatus(): void {
      if (!current) return;
      news.tellStatus(isBuffering ? 'Buffering' : isPlaying ? 'Playing' : 'Paused');
      if (isBuffering || started === current) return;
      started = current;
      news.started(items.get(current)?.stream);
    }

    function forget(): void {
      for (const item of items.values()) void streams.release(item);
      items = new Map();
      queue = [];
      current = undefined;
      isBuffering = true;
    }

    function open(entry: QueueEntry, handedOver?: ChosenStreams): Promise<FarStream> {
      return streams.open(entry, buildCompactProfile(), handedOver);
    }

    function describe({ entry, stream }: FarStream): Entry {
      const { durationSeconds, title } = entry;
      return new Entry([
        queue.indexOf(entry),
        durationSeconds ? new Fraction(cut(durationSeconds)) : null,
        title,
        null,
        stream.address,
      ]);
    }
  };
}

/** To whole milliseconds. */
const cut = (seconds: number) => Math.trunc(seconds * 1000) / 1000;
