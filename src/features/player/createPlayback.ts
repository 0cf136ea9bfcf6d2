import { atom } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import type { Size } from '../../platform/Player';
import type { PlayItemsIntent } from '../items';
import { createDeck } from './createDeck';
import { createSkips } from './createSkips';
import { nameTrouble } from './nameTrouble';
import {
  currentEntryOf,
  nextIndexOf,
  type PlaybackState,
  type RepeatMode,
  STOPPED,
  type VideoFit,
} from './PlaybackState';
import { insertEntries, moveEntry, removeEntry, restoreOrder, shuffleQueue } from './queue/editQueue';
import { expandItem, holdsSongs, isContainer } from './queue/expandItem';
import { findNextEpisode } from './queue/findNextEpisode';
import { listAdditionalParts } from './queue/listAdditionalParts';
import { listIntros } from './queue/listIntros';
import { createItemEntry, type QueueEntry } from './queue/QueueEntry';
import type { Surroundings } from './Surroundings';
import type { Listener } from './streams/openStream';
import { isMixedIn } from './streams/planTracks';

/** From here on, "previous" begins the entry again. */
const RESTART_FROM_SECONDS = 20;
/** Nobody notices a screen that comes so much later, and most servers have answered by then. */
const LONGEST_SILENCE_MS = 60;
const TICKS_PER_SECOND = 10_000_000;

/** The queue, and all that can be done while something plays. */
export function createPlayback(surroundings: Surroundings) {
  const { store, readListener, log } = surroundings;
  const stateAtom = atom<PlaybackState>(STOPPED);
  const read = () => store.get(stateAtom);
  const show = (changes: Partial<PlaybackState>) => store.set(stateAtom, state => ({ ...state, ...changes }));
  const deck = createDeck(surroundings, {
    read,
    show,
    movedOn(entry) {
      skips.forget(); // the jump was meant for the one before
      show({ currentItemIndex: read().queue.indexOf(entry) });
    },
    started: () => void insertParts().then(followQueue),
    ranOut() {
      const next = nextIndexOf(read());
      void (next === undefined ? playback.close() : playAt(next));
    },
  });
  const skips = createSkips(store, {
    readSeconds: deck.readSeconds,
    readDuration: () => store.get(deck.engineAtom).duration ?? undefined,
    seek: deck.seek,
  });
  let orderBefore: readonly QueueEntry[] | undefined;
  /** What is being looked up. A second press meanwhile means the same. */
  let choosing: PlayItemsIntent | undefined;
  /** What couldn't be looked up: to try it again means to look again. */
  let failed: PlayItemsIntent | undefined;
  /** Films whose further parts stand behind them. */
  const withParts = new WeakSet<QueueEntry>();
  let lastFollowing: Promise<void> = Promise.resolve();

  const playback = {
    /** Changes with what the user does, and with each new entry. */
    stateAtom,
    /** What the player tells, some times a second. */
    engineAtom: deck.engineAtom,
    /** How the current entry comes. */
    streamAtom: deck.streamAtom,
    /** Where the player's pictures come from. */
    picturesAtom: deck.picturesAtom,
    /** How far the user is about to jump. */
    pendingSkipAtom: skips.pendingAtom,

    warmUp: deck.warmUp,

    /** Ends what plays and begins with the chosen item. */
    async playItems(intent: PlayItemsIntent): Promise<boolean> {
      const listener = readListener();
      if (choosing || !listener || intent.items.length === 0) return false;
      choosing = intent;
      try {
        return await choose(listener, intent);
      } catch (error) {
        log('Nothing could be played', error);
        if (choosing !== intent) return false; // closed meanwhile
        failed = intent;
        show({ status: 'Error', trouble: nameTrouble(error) });
        return false;
      } finally {
        if (choosing === intent) choosing = undefined;
      }
    },

    /** For what is ready to play, such as trailers. */
    playEntries(queue: readonly QueueEntry[], seconds = 0): Promise<boolean> {
      choosing = undefined;
      begin(queue, 0);
      return playAt(0, seconds);
    },

    /** Plays the items after all others, with what belongs to them. */
    async enqueue(items: readonly BaseItemDto[]): Promise<void> {
      const listener = readListener();
      if (!listener) return;
      const found = await Promise.all(items.map(item => expandItem(listener, item)));
      if (currentEntryOf(read())) append(found.flat());
    },
    moveEntry: (from: number, to: number) => edit(moveEntry(read(), from, to)),
    removeEntry: (index: number) => edit(removeEntry(read(), index)),

    playAt,
    async next(): Promise<void> {
      const next = nextIndexOf(read());
      if (next !== undefined) await playAt(next);
    },
    async previous(): Promise<void> {
      const { currentItemIndex = 0, status } = read();
      const beginsAgain = status !== 'Error' && deck.readSeconds() >= RESTART_FROM_SECONDS;
      if (currentItemIndex < 1 || beginsAgain) await deck.seek(0);
      else await playAt(currentItemIndex - 1);
    },
    /** After a failure, from where it was. */
    retry: () => (failed ? playback.playItems(failed) : playAt(read().currentItemIndex ?? 0, deck.readSeconds())),

    async togglePause(): Promise<void> {
      const { status } = read();
      if (status === 'Playing' || status === 'Paused') await playback.setPaused(status === 'Playing');
    },
    setPaused: (isPaused: boolean) => deck.call(player => player.setPaused(isPaused)),
    seek: deck.seek,
    /** Several soon after each other become one jump. */
    skip: skips.skip,

    async setVolume(volume: number): Promise<void> {
      const currentVolume = Math.min(100, Math.max(0, volume));
      show({ currentVolume, isMuted: false });
      await deck.call(async player => {
        await player.setProperty('volume', currentVolume);
        await player.setProperty('mute', false);
      });
    },
    async toggleMute(): Promise<void> {
      const isMuted = !read().isMuted;
      show({ isMuted });
      await deck.call(player => player.setProperty('mute', isMuted));
    },
    async setSpeed(playbackRate: number): Promise<void> {
      show({ playbackRate });
      await deck.followSpeed();
    },
    async setFitMode(videoDisplayMode: VideoFit): Promise<void> {
      show({ videoDisplayMode });
      await surroundings.fitMode.store(videoDisplayMode);
    },
    resize: (view: Size) => deck.call(player => player.resize(view)),

    async setRepeatMode(repeatMode: RepeatMode): Promise<void> {
      edit({ repeatMode });
      await deck.followRepeatMode();
    },
    /** The entry that plays goes on. */
    toggleShuffle(): void {
      const state = read();
      if (!currentEntryOf(state)) return;
      if (state.isShuffling) {
        edit({ ...(orderBefore && restoreOrder(state, orderBefore)), isShuffling: false });
        orderBefore = undefined;
      } else {
        orderBefore = state.queue;
        edit({ ...shuffleQueue(state), isShuffling: true });
      }
    },

    /** By the index of the server's stream; -1 for none. */
    async selectStream(type: 'audio' | 'subtitle', index: number): Promise<void> {
      const stream = store.get(deck.streamAtom);
      const before = read().currentSubtitleStreamIndex;
      show(type === 'audio' ? { currentAudioStreamIndex: index } : { currentSubtitleStreamIndex: index });
      if (!stream) return;
      deck.wantAlsoLater(type, index);
      const needsOther = isMixedIn(stream, index) || (type === 'subtitle' && isMixedIn(stream, before));
      if (needsOther) return deck.change();
      lastFollowing = lastFollowing.then(() => deck.keepReady(undefined)); // it was made ready with others
      followQueue();
      await deck.followTracks();
    },

    /** Without a limit the server sends what it can. Fails where it refuses; then all stays as it was. */
    async changeStreamQuality(limit: number | undefined): Promise<void> {
      await deck.change({ maxStreamingBitrate: limit });
      if (currentEntryOf(read())) await surroundings.bitrateLimit.store(limit); // else the player was closed meanwhile
    },

    async close(): Promise<void> {
      choosing = undefined;
      failed = undefined;
      orderBefore = undefined;
      skips.forget();
      reset({});
      const forget = surroundings.bitrateLimit.store(undefined).catch(() => {}); // the host tells of a full disk
      await Promise.all([deck.eject(), forget]);
    },
  };
  return playback;

  async function choose(listener: Listener, intent: PlayItemsIntent): Promise<boolean> {
    const { items, startIndex, startPositionMs, shuffle = false, ...chosen } = intent;
    const only = items.length === 1 ? items[0] : undefined;
    deck.warmUp();
    let held = items;
    if (only && isContainer(only)) {
      const isVideo = !holdsSongs(only);
      begin([{ ...createItemEntry(only, chosen), isVideo }], 0, shuffle); // the user sees at once what was chosen
      held = await expandItem(listener, only, { shuffle, startIndex });
    }
    const isSeries = only?.type === 'series' && !shuffle;
    const index = isSeries ? findNextEpisode(held) : Math.min(shuffle ? 0 : startIndex, held.length - 1);
    const started = held[index]!;
    const isWhereLeft = isSeries || startPositionMs === undefined; // a series has no position of its own
    const seconds = shuffle ? 0 : isWhereLeft ? savedSecondsOf(started) : startPositionMs / 1000;
    const entries = held.map(item => createItemEntry(item, item === started ? chosen : undefined));
    const isFromTheBeginning = index === 0 && seconds === 0;
    const introsToCome = isFromTheBeginning ? listIntros(listener, started).catch(() => []) : []; // it plays without them
    const answers = Promise.all([deck.askAhead(entries[index]!, listener), introsToCome]);
    await Promise.race([answers, wait(LONGEST_SILENCE_MS)]); // drawing the screen would hold the film up
    if (choosing !== intent) return false; // closed meanwhile

    begin(entries, index, shuffle);
    const intros = await introsToCome;
    if (choosing !== intent) return false;
    if (currentEntryOf(read()) !== entries[index]) return true; // the user has gone on to another entry meanwhile
    if (intros.length > 0) {
      const before = intros.map(item => createItemEntry(item));
      show({ queue: [...before, ...entries], currentItemIndex: 0 });
    }
    if (only && !isContainer(only)) void appendFollowing(listener, only, entries[0]!);
    const first = currentEntryOf(read());
    const isPlaying = await playAt(read().currentItemIndex!, seconds);
    if (!isPlaying && currentEntryOf(read()) === first) failed = intent; // what belongs to it may be missing too
    return isPlaying;
  }

  /** Such as the next episodes. Nobody has to wait for them. */
  async function appendFollowing(listener: Listener, item: BaseItemDto, first: QueueEntry): Promise<void> {
    const [, ...following] = await expandItem(listener, item).catch(() => []);
    if (following.length > 0 && read().queue.includes(first)) append(following);
  }

  function begin(queue: readonly QueueEntry[], currentItemIndex: number, isShuffling = false): void {
    void deck.eject(); // what plays would go on until the server has answered
    orderBefore = undefined;
    reset({
      queue,
      currentItemIndex,
      status: 'Buffering',
      isShuffling,
      repeatMode: queue[currentItemIndex]?.isVideo ? 'RepeatNone' : 'RepeatAll',
      playbackInitMode: isShuffling ? 'Shuffle' : 'Unknown',
    });
  }

  /** What belongs to the user and not to the film stays. */
  function reset(changes: Partial<PlaybackState>): void {
    const { playbackRate, currentVolume, isMuted } = read();
    const videoDisplayMode = surroundings.fitMode.read();
    store.set(stateAtom, { ...STOPPED, videoDisplayMode, playbackRate, currentVolume, isMuted, ...changes });
  }

  async function playAt(index: number, seconds = 0): Promise<boolean> {
    const entry = read().queue[index];
    const listener = readListener();
    if (!entry || !listener) return false;
    skips.forget();
    failed = undefined;
    show({ currentItemIndex: index, status: 'Buffering', trouble: undefined });
    try {
      await deck.play(entry, listener, seconds);
      return true;
    } catch (error) {
      log('It could not be played', error);
      if (currentEntryOf(read()) === entry) show({ status: 'Error', trouble: nameTrouble(error) });
      return false;
    }
  }

  function append(items: readonly BaseItemDto[]): void {
    const state = read();
    const entries = items.map(item => createItemEntry(item));
    edit(insertEntries(state, state.queue.length, entries));
  }

  function edit(changes: Partial<PlaybackState>): void {
    show(changes);
    followQueue();
  }

  /** Keeps what comes next ready at the player, whatever happens to the queue. */
  function followQueue(): void {
    lastFollowing = lastFollowing
      .then(() => {
        const state = read();
        const next = state.repeatMode === 'RepeatOne' ? undefined : nextIndexOf(state);
        return deck.keepReady(next === undefined ? undefined : state.queue[next]);
      })
      .catch(error => log('The next entry is not ready', error));
  }

  /** A film in several files goes on with its other ones. */
  async function insertParts(): Promise<void> {
    const [entry, listener] = [currentEntryOf(read()), readListener()];
    if (!entry?.item || !listener || withParts.has(entry)) return;
    withParts.add(entry);
    const parts = await listAdditionalParts(listener, entry.item).catch(() => []); // then it ends early
    const state = read();
    if (parts.length === 0 || !state.queue.includes(entry)) return;
    if (currentEntryOf(state) === entry) {
      deck.wantAlsoLater('audio', state.currentAudioStreamIndex);
      deck.wantAlsoLater('subtitle', state.currentSubtitleStreamIndex);
    }
    const entries = parts.map(item => createItemEntry(item));
    const putBehind = (queue: readonly QueueEntry[]) => queue.toSpliced(queue.indexOf(entry) + 1, 0, ...entries);
    orderBefore &&= putBehind(orderBefore);
    show(insertEntries(state, state.queue.indexOf(entry) + 1, entries));
  }
}

const savedSecondsOf = ({ userData }: BaseItemDto) => (userData?.playbackPositionTicks ?? 0) / TICKS_PER_SECOND;
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
