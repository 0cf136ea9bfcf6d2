import { atom } from 'jotai';
import { ask } from '../../api/ask';
import type { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { EntryEnd, PlayerCalls, PlayerState, Size } from '../../platform/Player';
import type { Account } from '../../session/Account';
import { nameTrouble } from '../nameTrouble';
import { nextIndexOf, type PlaybackState, type PlaybackTrouble } from '../PlaybackState';
import type { ChosenStreams } from '../PlayItemsIntent';
import { createPlaying, type Playing } from '../Playing';
import type { QueueEntry } from '../queue/QueueEntry';
import type { Surroundings } from '../Surroundings';
import { addSubtitleFile } from '../streams/addSubtitleFile';
import { findAlike } from '../streams/findAlike';
import { openStream, type Stream, type StreamWishes } from '../streams/openStream';
import { chooseStreams, isMixedIn, planTracks } from '../streams/planTracks';
import { whenPageGoes } from '../whenPageGoes';
import { MissingPlayerError } from './local/MissingPlayerError';
import type { Start, TargetNews } from './PlaybackTarget';

/** So long nothing may happen before something else is tried. */
const START_TIMEOUT_MS = 15_000;
/** Most jumps have their picture sooner. From then on the user sees that it is on its way. */
const LONG_JUMP_MS = 700;
/** First the server converts it, then it is asked anew as at the beginning. */
const MOST_RETRIES = 2;
const LOOP_MODES = { RepeatNone: 'none', RepeatOne: 'single', RepeatAll: 'none' } as const; // the queue knows what follows

interface Jump {
  readonly toSeconds: number;
  /** Else it goes to the nearest key frame before, which takes a third of the time or less. */
  readonly isExact: boolean;
  isLong?: boolean;
}

interface Connection {
  calls: PlayerCalls;
  codecs?: readonly string[];
}

/** What is at the player: the entry that plays, and the next one, so that no silence comes between two songs. */
export function createLocalPlayer(surroundings: Surroundings, queue: TargetNews) {
  const { store, host, log } = surroundings;
  /** Of text formats: the page draws them. */
  const subtitleLinesAtom = atom<string>();
  let engine: Partial<PlayerState> = {};
  const streamAtom = atom<Stream>();
  const picturesAtom = atom<string>();
  let connection: Promise<Connection> | undefined;
  let current: Playing | undefined;
  let upcoming: Playing | undefined;
  let ahead: (Omit<Playing, 'stream'> & { stream: Promise<Stream> }) | undefined;
  /** Until its picture is there, what the player tells of the position is old. */
  let jump: Jump | undefined;
  let jumpTimer: ReturnType<typeof setTimeout> | undefined;
  /** The sound and the subtitles that the user has changed to, for all that follows. */
  let wanted: { readonly [type in 'audio' | 'subtitle']?: MediaStream | 'none' } = {};
  let retries = 0;
  let startTimer: ReturnType<typeof setTimeout> | undefined;
  let lastChange: Promise<void> = Promise.resolve();

  let lastFollowing: Promise<void> = Promise.resolve();
  /** Take back what the server hears when the window goes, so that it doesn't convert for nobody. */
  const farewells = new WeakMap<Stream, AbortController>();

  const deck = {
    subtitleLinesAtom,
    streamAtom,
    picturesAtom,

    /** Starts the player, so that nobody waits for that later. */
    async warmUp(): Promise<void> {
      await connect().catch(() => {}); // whoever plays then hears why it fails
    },

    /** Asks the server for the stream of an entry that is about to play, while something else is still open. */
    askAhead(entry: QueueEntry, account: Account): Promise<unknown> {
      const unused = ahead;
      void unused?.stream.then(stream => release({ ...unused, stream })).catch(() => {});
      const playing = createPlaying(entry, account, 0);
      ahead = { ...playing, stream: open(playing, entry.chosen) };
      return ahead.stream.catch(() => {}); // whoever plays it hears of that
    },

    /** Fails where the server has no stream for it. */
    async play(entry: QueueEntry, { seconds, isPaused = false, streams }: Start): Promise<void> {
      const account = surroundings.readAccount();
      const [left, ready] = [current, upcoming];
      const next = ready?.entry === entry ? ready : createPlaying(entry, account, seconds);
      const again = streams ?? (left?.stream && left.entry === entry ? chosenMeanwhile(left) : undefined);
      if (ready !== next) void release(ready);
      next.seconds = seconds;
      upcoming = undefined;
      retries = 0;
      current = next;
      showBeginning(next);
      void release(left);
      const stream = next.stream ?? (await openNew(next, again).catch(error => giveUp(next, error)));
      if (current !== next) return release({ ...next, stream }); // something else was chosen meanwhile
      next.stream = stream;
      queue.tellStreams(again ? chooseStreams(stream.source, again) : streamsFor(entry, stream.source));
      await load(next, isPaused);
      deck.wantAlsoLater('audio', streams?.audioStreamIndex);
      deck.wantAlsoLater('subtitle', streams?.subtitleStreamIndex);
    },

    /** Keeps this entry ready behind the one that plays, or nothing. */
    async keepReady(entry: QueueEntry | undefined): Promise<void> {
      const playing = current;
      if (!playing?.isOpen || upcoming?.entry === entry) return;
      const dropped = upcoming;
      upcoming = undefined;
      if (dropped) await Promise.all([call(player => player.remove(1)), release(dropped)]);
      if (!entry) return;
      const next = createPlaying(entry, playing.account, 0);
      next.stream = await openNew(next);
      if (current === playing) await call(player => player.insert(describe(next), 1));
      if (current === playing) upcoming = next;
      else await release(next);
    },

    /** The same entry at the same place, by another stream. Until that is there, the old one plays on. */
    async reload(wishes: StreamWishes = {}, mustConvert = false): Promise<void> {
      const before = current;
      if (!before) return;
      const next = createPlaying(before.entry, before.account, before.seconds);
      next.isLastTry = mustConvert;
      next.stream = await open(next, { ...chosenMeanwhile(before), ...wishes }, mustConvert);
      if (current !== before) return release(next);
      next.seconds = before.seconds;
      const ready = upcoming;
      [current, upcoming] = [next, undefined];
      await Promise.all([release(before), release(ready)]); // the server ends the old conversion before it begins another
      if (current !== next) return;
      const isPaused = engine.pause;
      queue.tellStatus('Buffering');
      await load(next, isPaused);
    },

    /** Reloads for the user. One change waits for the one before, and then has all that was chosen. */
    change(wishes?: StreamWishes): Promise<void> {
      const entry = current?.entry;
      const change = lastChange.then(() => (current?.entry === entry ? deck.reload(wishes) : undefined));
      lastChange = change.catch(() => {}); // whoever asked for it hears of that
      return change;
    },

    /** What comes after this entry gets the same, as far as it has it. */
    wantAlsoLater(type: 'audio' | 'subtitle', index: number | undefined): void {
      const streams = store.get(streamAtom)?.source?.mediaStreams; // those that the user sees, also while the next ones come
      const stream = index === -1 ? 'none' : streams?.find(each => each.index === index);
      if (stream) wanted = { ...wanted, [type]: stream };
    },

    async followTracks(): Promise<void> {
      if (!current?.stream) return;
      const { audio, subtitle } = planTracks(current.stream, queue.read());
      await call(async player => {
        await player.selectTrack('audio', audio);
        await player.selectTrack('sub', subtitle);
      });
      await showSubtitleFile(current);
    },

    async seek(seconds: number): Promise<void> {
      if (!current) return;
      const target = Math.max(0, seconds);
      current.seconds = target;
      queue.tellTimes({ seconds: target });
      if (!current.isOpen) return; // it will begin there
      if (!jump || jump.isLong) await jumpTo(target, true); // else its picture comes first, or none would be seen
    },

    setPaused: (isPaused: boolean) => call(player => player.setPaused(isPaused)),
    resize: (view: Size) => call(player => player.resize(view)),
    async followVolume(): Promise<void> {
      const { currentVolume, isMuted } = queue.read();
      await call(async player => {
        await player.setProperty('volume', currentVolume);
        await player.setProperty('mute', isMuted);
      });
    },
    /** Keeps what comes next ready, whatever happens to the queue. */
    followQueue(): void {
      void followRepeatMode();
      lastFollowing = lastFollowing
        .then(() => {
          const state = queue.read();
          const next = state.repeatMode === 'RepeatOne' ? undefined : nextIndexOf(state);
          return deck.keepReady(next === undefined ? undefined : state.queue[next]);
        })
        .catch((error: unknown) => log('The next entry is not ready', error));
    },

    async selectStream(type: 'audio' | 'subtitle', index: number): Promise<void> {
      const stream = store.get(streamAtom);
      const before = queue.read().currentSubtitleStreamIndex;
      queue.tellStreams(type === 'audio' ? { currentAudioStreamIndex: index } : { currentSubtitleStreamIndex: index });
      if (!stream) return;
      deck.wantAlsoLater(type, index);
      const needsOther = isMixedIn(stream, index) || (type === 'subtitle' && isMixedIn(stream, before));
      if (needsOther) return deck.change();
      lastFollowing = lastFollowing.then(() => deck.keepReady(undefined)); // it was made ready with others
      deck.followQueue();
      await deck.followTracks();
    },
    limitStream: (maxStreamingBitrate: number | undefined): Promise<void> => deck.change({ maxStreamingBitrate }),

    followSpeed: () => call(player => player.setProperty('speed', speedOf(queue.read()))),

    async stop(): Promise<void> {
      const [leaving, ready] = [current, upcoming];
      [current, upcoming] = [undefined, undefined];
      wanted = {};
      stopWaiting();
      store.set(streamAtom, undefined);
      engine = { ...engine, duration: null };
      queue.tellTimes({ seconds: 0, durationSeconds: undefined, loadedSeconds: undefined });
      if (!leaving) return;
      const stop = call(player => player.stop()).catch(() => {}); // a player that is gone is silent
      await Promise.all([stop, release(leaving), release(ready)]);
    },
  };
  return deck;

  /** Nothing, as long as no player runs: it gets all settings at its start. */
  async function call(work: (player: PlayerCalls) => Promise<unknown>): Promise<void> {
    if (connection) await work((await connection).calls);
  }

  function followRepeatMode(): Promise<void> {
    return call(player => player.setLoopMode(LOOP_MODES[queue.read().repeatMode]));
  }

  /** The sound and the subtitles that the user has changed to while it played, and the version that counts them so. */
  function chosenMeanwhile({ entry, stream }: Playing): ChosenStreams & StreamWishes {
    const { currentVideoStreamIndex, currentAudioStreamIndex, currentSubtitleStreamIndex } = queue.read();
    const { id, liveStreamId } = stream?.source ?? {};
    return {
      mediaSourceIndex: entry.chosen?.mediaSourceIndex,
      mediaSourceId: liveStreamId ? undefined : id, // a channel is opened anew
      videoStreamIndex: currentVideoStreamIndex,
      audioStreamIndex: currentAudioStreamIndex,
      subtitleStreamIndex: currentSubtitleStreamIndex,
    };
  }

  /** What was chosen for it before it started, unless the user has changed to something else since. */
  function streamsFor({ chosen }: QueueEntry, source: MediaSourceInfo | undefined) {
    const indexOf = (stream?: MediaStream | 'none') =>
      stream === 'none' ? -1 : stream && findAlike(source, stream)?.index;
    return chooseStreams(source, {
      ...chosen,
      audioStreamIndex: indexOf(wanted.audio) ?? chosen?.audioStreamIndex,
      subtitleStreamIndex: indexOf(wanted.subtitle) ?? chosen?.subtitleStreamIndex,
    });
  }

  async function openNew(playing: Playing, again?: StreamWishes): Promise<Stream> {
    const { entry } = playing;
    if (ahead?.entry === entry) {
      const { stream } = ahead;
      ahead = undefined;
      return stream;
    }
    const stream = await open(playing, again ?? entry.chosen);
    const [usual, better] = [chooseStreams(stream.source, entry.chosen), streamsFor(entry, stream.source)];
    const needsOther = (['currentAudioStreamIndex', 'currentSubtitleStreamIndex'] as const).some(
      type => usual[type] !== better[type] && [usual[type], better[type]].some(index => isMixedIn(stream, index)),
    );
    if (again || !needsOther) return stream;
    await release({ ...playing, stream });
    const { currentAudioStreamIndex: audioStreamIndex, currentSubtitleStreamIndex: subtitleStreamIndex } = better;
    return open(playing, { ...entry.chosen, audioStreamIndex, subtitleStreamIndex });
  }

  async function open(playing: Playing, wishes: StreamWishes = {}, mustConvert = false): Promise<Stream> {
    const { codecs } = await connect();
    const stream = await openStream(host, playing.account, playing.entry, {
      maxStreamingBitrate: surroundings.bitrateLimit.read(),
      mediaSourceIndex: wishes.mediaSourceIndex,
      mediaSourceId: wishes.mediaSourceId,
      audioStreamIndex: wishes.audioStreamIndex,
      subtitleStreamIndex: wishes.subtitleStreamIndex,
      ...('maxStreamingBitrate' in wishes ? { maxStreamingBitrate: wishes.maxStreamingBitrate } : {}),
      deviceProfile: surroundings.chooseProfile(codecs, mustConvert),
    });
    if (playing.account && stream.isTranscoded) {
      const farewell = new AbortController();
      farewells.set(stream, farewell);
      const server = whenPageGoes(playing.account.server);
      endEncoding({ ...playing.account, server }, stream, farewell.signal).catch(() => {}); // taken back
    }
    return stream;
  }

  async function load(playing: Playing, isPaused = false): Promise<void> {
    store.set(streamAtom, playing.stream);
    watchStart(playing);
    playing.startSeconds = playing.seconds;
    await Promise.all([followRepeatMode(), call(player => player.open([describe(playing)], 0, !isPaused))]);
  }

  function describe({ id, entry, stream, seconds }: Playing) {
    const indexes = current?.entry === entry ? queue.read() : streamsFor(entry, stream!.source);
    const { audio, subtitle } = planTracks(stream!, indexes);
    return { id, url: stream!.address, startSeconds: seconds, audioTrack: audio, subtitleTrack: subtitle };
  }

  async function showSubtitleFile(playing: Playing): Promise<void> {
    if (!playing.stream) return;
    const { subtitleFile } = planTracks(playing.stream, queue.read());
    if (!subtitleFile) return;
    await call(player => addSubtitleFile(host, player, playing, subtitleFile)).catch(error => {
      log('The subtitles could not be loaded', error);
      surroundings.tell('noSubtitles');
    });
    const isStillWanted = current !== playing || planTracks(playing.stream, queue.read()).subtitleFile === subtitleFile;
    if (!isStillWanted) await deck.followTracks(); // others were chosen while they came
  }

  function connect(): Promise<Connection> {
    connection ??= openConnection().catch(error => {
      connection = undefined;
      throw error;
    });
    return connection;
  }

  async function openConnection(): Promise<Connection> {
    const address = await host.startPlayer().catch(cause => {
      throw new MissingPlayerError('The player does not start', { cause });
    });
    const { calls } = await surroundings.connectPlayer(address, { changed, entryStarted, entryEnded, arrived }, () => {
      connection = undefined;
      void release(upcoming);
      upcoming = undefined;
      jump = undefined;
      engine = { duration: engine.duration };
      queue.tellTimes({ seconds: current?.seconds ?? 0, loadedSeconds: undefined });
      if (!current) return;
      current.isOpen = false;
      current.isRunning = false;
      fail('playerGone');
    });
    store.set(picturesAtom, address);
    const { currentVolume, isMuted } = queue.read();
    const [codecs] = await Promise.all([
      calls.listCodecs().catch(error => {
        log('The player does not tell its codecs', error);
        return undefined;
      }),
      calls.setProperty('volume', currentVolume),
      calls.setProperty('mute', isMuted),
      calls.setProperty('speed', speedOf(queue.read())),
    ]);
    return { calls, codecs };
  }

  /** Before the player knows it. */
  function showBeginning({ seconds, entry }: Playing): void {
    engine = { ...engine, duration: entry.durationSeconds || null };
    queue.tellTimes({ seconds, durationSeconds: entry.durationSeconds || undefined });
  }

  /** What played before goes on until the next stream is there, and must not play behind an error. */
  async function giveUp(playing: Playing, error: unknown): Promise<never> {
    if (current === playing) await call(player => player.stop()).catch(() => {}); // a player that is gone is silent
    throw error;
  }

  function changed({ ...changes }: Partial<PlayerState>): void {
    // The time line keeps the place of what has broken off, and already shows that of what is being opened.
    if (!current?.isOpen || jump || changes['time-pos'] === null) delete changes['time-pos'];
    if (!current?.isOpen || changes.duration === null) delete changes.duration;
    engine = { ...engine, ...changes };
    store.set(subtitleLinesAtom, engine['sub-text'] ?? undefined);
    queue.tellTimes({
      ...(typeof changes['time-pos'] === 'number' ? { seconds: changes['time-pos'] } : {}),
      durationSeconds: engine.duration ?? undefined,
      loadedSeconds: engine['demuxer-cache-time'] ?? undefined,
      speed: engine.speed ?? 1,
    });
    if (!current?.isRunning) return;
    if (typeof changes['time-pos'] === 'number') current.seconds = changes['time-pos'];
    followStatus();
  }

  async function jumpTo(toSeconds: number, isExact: boolean): Promise<void> {
    const next: Jump = { toSeconds, isExact, isLong: jump?.isLong };
    jump = next;
    clearTimeout(jumpTimer);
    jumpTimer = setTimeout(noteLongJump, LONG_JUMP_MS);
    await call(player => player.seek(toSeconds, isExact)).catch(error => {
      if (jump === next) jump = undefined;
      log('It could not jump', error);
    });
  }

  /** The user may have gone on meanwhile. As long as they do, a picture from nearby is enough. */
  function finishJump(): void {
    const made = jump;
    jump = undefined;
    if (!made || !current?.isOpen) return;
    const isThere = made.toSeconds === current.seconds;
    if (!isThere || !made.isExact) void jumpTo(current.seconds, isThere);
  }

  function noteLongJump(): void {
    if (!jump || !current?.isRunning) return;
    const isLeftBehind = jump.toSeconds !== current.seconds;
    jump.isLong = true;
    if (isLeftBehind) void jumpTo(current.seconds, true);
    followStatus();
  }

  function followStatus(): void {
    const { pause, 'paused-for-cache': isEmpty } = engine;
    const isStarving = isEmpty || jump?.isLong;
    const status = isStarving ? 'Buffering' : pause ? 'Paused' : 'Playing';
    const { status: before, trouble } = queue.read();
    if (before === status || (isStarving && trouble === 'tooSlow')) return;
    queue.tellStatus(status);
    if (isStarving) watchStart(current!);
    else stopWaiting();
  }

  /** The first picture or sound after a start or a jump. */
  function arrived(): void {
    finishJump();
    if (!current?.isOpen) return;
    current.isRunning = true;
    retries = 0;
    stopWaiting();
    followStatus();
  }

  function entryStarted(id: string): void {
    jump = undefined; // it was meant for the one before
    if (upcoming?.id === id) {
      const left = current;
      [current, upcoming] = [upcoming, undefined];
      store.set(streamAtom, current.stream);
      queue.movedOn(current.entry);
      showBeginning(current);
      queue.tellStreams(streamsFor(current.entry, current.stream?.source));
      void release(left);
      void call(player => player.remove(0)); // the player would keep the one before
    }
    if (current?.id !== id) return;
    current.isOpen = true;
    if (current.seconds !== current.startSeconds) void deck.seek(current.seconds); // the user jumped while it was opened
    void showSubtitleFile(current);
    queue.started(current.stream);
  }

  function entryEnded({ id, how, reason }: EntryEnd): void {
    const ended = [current, upcoming].find(playing => playing?.id === id);
    if (!ended || how === 'stopped') return;
    ended.isOpen = false;
    ended.isRunning = false; // what the player tells from now on isn't about it
    if (ended === upcoming) {
      // It should have followed by itself, and couldn't be opened.
      const left = current;
      [current, upcoming] = [ended, undefined];
      queue.movedOn(ended.entry);
      void release(left);
    }
    if (how === 'failed') void recover(ended, reason);
    else if (how === 'short') fail('brokenOff');
    else if (!upcoming) queue.ranOut(); // else the player goes on by itself
  }

  /** What can't be read as it is may still play as the server makes it. */
  async function recover(failed: Playing, reason: unknown): Promise<void> {
    log('The player has stopped', reason);
    let trouble: PlaybackTrouble = 'unplayable';
    if (!failed.isLastTry && !failed.stream?.isTranscoded && failed.entry.item) {
      try {
        return await deck.reload({}, true);
      } catch (error) {
        log('The server does not convert it', error);
        trouble = nameTrouble(error);
      }
    }
    if (current === failed) fail(trouble);
  }

  function fail(trouble: PlaybackTrouble): void {
    stopWaiting();
    queue.tellTrouble(trouble);
  }

  function watchStart(playing: Playing): void {
    stopWaiting();
    startTimer = setTimeout(() => void helpStart(playing), START_TIMEOUT_MS);
  }
  function stopWaiting(): void {
    clearTimeout(startTimer);
  }

  async function helpStart(playing: Playing): Promise<void> {
    if (current !== playing) return;
    if (playing.isRunning) return fail('tooSlow'); // it goes on by itself when the server is back
    if (!surroundings.isServerReachable() || retries >= MOST_RETRIES) return fail('tooSlow');
    surroundings.tell('takesLonger');
    const mustConvert = retries++ === 0;
    await deck.reload({}, mustConvert).catch(error => {
      log('It could not be started in another way', error);
      if (current === playing) watchStart(playing);
    });
  }

  async function release(left: Playing | undefined): Promise<void> {
    if (!left?.stream) return;
    const { account, stream, subtitleFiles } = left;
    await Promise.all([stream, ...subtitleFiles].map(({ address }) => host.closeStream(address)));
    if (!account || !stream.isTranscoded) return;
    await endEncoding(account, stream).catch(error => log('The server may go on encoding', error));
    farewells.get(stream)?.abort();
  }
}

async function endEncoding({ server, deviceId }: Account, { playSessionId }: Stream, signal?: AbortSignal) {
  if (playSessionId) await ask(server, operations.endEncoding, { deviceId, playSessionId }, signal);
}

/** The user may wish for more than the player can do well. */
const speedOf = ({ playbackRate }: PlaybackState) => Math.min(2, Math.max(0.5, playbackRate));
