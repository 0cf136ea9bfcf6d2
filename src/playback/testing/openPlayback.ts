import { createStore } from 'jotai';
import { expect, onTestFinished, vi } from 'vitest';
import type { Account } from '../../session/Account';
import { createPlayback } from '../createPlayback';
import { currentEntryOf, type VideoFit } from '../PlaybackState';
import type { PlayItemsIntent } from '../PlayItemsIntent';
import { buildLocalProfile } from '../streams/deviceProfiles/buildLocalProfile';
import { TestPlayer } from './TestPlayer';
import { TestServer, type WireItem } from './TestServer';
import { TestTarget } from './TestTarget';

/** All that plays in the app, with a player and a media server made for tests. Its time passes when the test says. */
export function openPlayback(items: readonly WireItem[], { seconds = 100 } = {}) {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const store = createStore();
  const server = new TestServer(items);
  const player = new TestPlayer(seconds);
  const streams = new Set<string>();
  const told: string[] = [];
  /** Downloads, by the item's id. */
  const files = new Map<string, { url: string }>();
  const account: Account = { server, userId: 'anna', isAdministrator: false, deviceId: 'pc', streamHeaders: {} };
  const playback = createPlayback({
    store,
    connectPlayer: player.connect,
    host: {
      startPlayer: async () => 'player',
      async openStream(url) {
        const address = url.replace(server.address, 'relay:');
        streams.add(address);
        return address;
      },
      closeStream: async address => void streams.delete(address),
    },
    readAccount: () => account,
    isServerReachable: () => !server.isAway,
    findFile: async id => files.get(id),
    readSubtitles: async () => undefined,
    isLent: () => false,
    leaveAt() {},
    keepPlace() {},
    chooseProfile: async (codecs = [], mustConvert) => buildLocalProfile(codecs, mustConvert),
    bitrateLimit: keep<number | undefined>(undefined),
    fitMode: keep<VideoFit>('contain'),
    tell: news => told.push(news),
    log: message => told.push(message),
  });
  const app = {
    ...{ playback, player, server, streams, files, told },
    /** Lets the time pass, with all that goes on in it. */
    pass: (ms: number) => vi.advanceTimersByTimeAsync(ms),
    get: store.get,
    read: () => store.get(playback.stateAtom),
    /** Such as "Salt Playing 30". */
    look(): string {
      const { status, trouble } = app.read();
      const { seconds } = store.get(playback.timesAtom);
      return `${currentEntryOf(app.read())?.title ?? 'Nothing'} ${trouble ?? status} ${Math.trunc(seconds)}`;
    },
    /** All that waits. What plays is in capitals. */
    list: () =>
      app
        .read()
        .queue.map(({ title }, index) => (index === app.read().currentItemIndex ? title.toUpperCase() : title))
        .join(' '),
    /** Hands over to a target that does what it is told. */
    async playElsewhere(unplayable?: RegExp): Promise<TestTarget> {
      let target: TestTarget | undefined;
      await playback.playOn(news => {
        target = new TestTarget(news, unplayable);
        return target;
      });
      return target!;
    },
    readStream: () => store.get(playback.streamAtom),
    /** The items of these ids. */
    async play(ids: readonly string[], how: Partial<PlayItemsIntent> = {}): Promise<void> {
      const playing = playback.playItems({ items: ids.map(server.find), startIndex: 0, ...how });
      await app.pass(200);
      await playing;
    },
  };
  onTestFinished(async () => {
    player.end();
    await playback.close();
    await vi.advanceTimersByTimeAsync(1000);
    expect([...streams]).toEqual([]); // whoever opens one closes it
  });
  return app;
}

/** A setting that lasts as long as the test. */
function keep<Value>(value: Value) {
  let kept = value;
  return {
    read: () => kept,
    async store(next: Value) {
      kept = next;
    },
  };
}
