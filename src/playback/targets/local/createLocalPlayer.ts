import { atom } from 'jotai';
import { addPlace } from '../../../common/placeInStream';
import { takeTurns } from '../../../common/takeTurns';
import type { EntryEnd, PlayerEntry, PlayerState } from '../../../platform/Player';
import { followingOf } from '../../PlaybackState';
import { SEEN_FROM } from '../../places/comparePlaces';
import type { QueueEntry } from '../../queue/QueueEntry';
import type { Surroundings } from '../../Surroundings';
import { chosenIn } from '../../streams/chosenIn';
import { createWishes } from '../../streams/createWishes';
import type { Stream, StreamWishes } from '../../streams/findStream';
import { type ChosenIndexes, chooseStreams, isMixedIn, planTracks } from '../../streams/planTracks';
import { type Start, type TargetNews, UNNOTICED_SECONDS } from '../PlaybackTarget';
import { createJumps } from './createJumps';
import { createNextEntry } from './createNextEntry';
import { createPlayerProcess } from './createPlayerProcess';
import { createPulse } from './createPulse';
import { createSettings } from './createSettings';
import { createStartHelp } from './createStartHelp';
import { createStreams } from './createStreams';
import { createTracks } from './createTracks';
import { createPlaying, type Playing } from './Playing';

/** Until the first sound of an entry is heard, it is before its beginning: nobody sings yet. */
const NOT_YET_SECONDS = -1;
const LOOP_MODES = { RepeatNone: 'none', RepeatOne: 'single', RepeatAll: 'none' } as const; // the queue knows what follows

/** The player of this machine. */
export function createLocalPlayer(surroundings: Surroundings, queue: TargetNews) {
  const { store, log } = surroundings;
  /** Of text formats: the page draws them. */
  const subtitleLinesAtom = atom<string>();
  /** How the current entry comes. While the next one is on its way, the user still sees this. */
  const streamAtom = atom<Stream>();
  let current: Playing | undefined;
  /** Plays elsewhere, and waits here without a sound until it comes back. */
  let ahead: Playing | undefined;
  let waitsAtSeconds = 0;
  let endWait = (): void => {};
  /** What the player has told of itself. */
  let engine: Partial<PlayerState> = {};
  const reloadInTurn = takeTurns();
  const followInTurn = takeTurns();

  const readCurrent = () => current;
  const readSeconds = () => queue.readTimes().seconds;
  const news = { changed, entryStarted, entryEnded, arrived, gone };
  const player = createPlayerProcess(surroundings, news, calls => settings.begin(calls));
  const settings = createSettings({ store, readState: queue.read, call: player.call });
  const wishes = createWishes();
  const streams = createStreams(surroundings, wishes, async () => (await player.start()).codecs);
  const jumps = createJumps({
    readGoal: readSeconds,
    seek: (seconds, isExact) => player.call(calls => calls.seek(reachable(current, seconds), isExact)),
    onLong: followStatus,
    log,
  });
  const pulse = createPulse(followStatus);
  const next = createNextEntry({
    open: async entry => createPlaying(entry, await streams.openNew(entry)),
    insert: playing => player.call(calls => calls.insert(describe(playing, wishes.chooseFor(playing)), 1)),
    remove: () => player.call(calls => calls.remove(1)),
  });
  const tracks = createTracks({ ...surroundings, readCurrent, readChosen: queue.read, call: player.call });
  const startHelp = createStartHelp({
    ...surroundings,
    readCurrent,
    reload: mustConvert => reload({}, mustConvert),
    tellTrouble: queue.tellTrouble,
  });

  const local = {
    type: 'engine' as const,
    subtitleLinesAtom,
    streamAtom,
    picturesAtom: player.picturesAtom,
    settings,
    askAhead: streams.askAhead,
    forgetAhead: streams.forgetAhead,

    /** Starts the player, so that nobody waits for that later. */
    async warmUp(): Promise<void> {
      await player.start().catch(() => {}); // whoever plays then hears why it fails
    },

    /** Another window plays it now, and it waits here to come back. A server that converts would do so for both. */
    async rest(): Promise<void> {
      if (current?.stream?.isTranscoded !== false || isOnAir(current)) return local.stop();
      jumps.forget();
      startHelp.forget();
      ahead = current;
      waitsAtSeconds = readSeconds();
      await Promise.all([player.call(calls => calls.setPaused(true)), next.keep(undefined)]);
    },
    /** Has the entry ready at this place while it still plays elsewhere. `play` then only lets it go. */
    async getReady(entry: QueueEntry, { seconds, streams: handedOver }: Start): Promise<void> {
      if (ahead?.entry === entry) return local.waitAt(seconds);
      const playing = createPlaying(entry);
      replaceCurrent(playing);
      ahead = playing;
      const isReady = waitForArrival();
      playing.stream = await streams.open(entry, handedOver);
      if (current !== playing) return playing.stream.close();
      await load(playing, { seconds, isPaused: true });
      startHelp.forget(); // nobody misses it yet
      await isReady;
    },
    /** Goes there without a sound, and tells when it could go on. */
    async waitAt(seconds: number): Promise<void> {
      if (isOnAir(current)) return;
      const isThere = waitForArrival();
      waitsAtSeconds = seconds;
      queue.tellTimes({ seconds }, true);
      const following = tracks.follow(); // others may have been chosen elsewhere
      await Promise.all([following, player.call(calls => calls.seek(seconds, true)), isThere]);
    },
    /** Fails where the server has no stream for it. */
    async play(entry: QueueEntry, { seconds, streams: handedOver }: Start): Promise<void> {
      if (handedOver && ahead?.entry === entry && ahead.stage === 'running') return letGo(ahead, seconds);
      const [left, ready] = [current, next.take()];
      const playing = ready?.entry === entry ? ready : createPlaying(entry);
      const again = handedOver ?? (left?.stream && left.entry === entry ? chosenIn(queue.read(), left) : undefined);
      replaceCurrent(playing);
      startHelp.forget();
      showBeginning(entry, seconds);
      for (const other of [left, ready]) if (other !== playing) void other?.stream?.close();
      try {
        playing.stream ??= await (again ? streams.open(entry, again) : streams.openNew(entry));
      } catch (error) {
        if (current === playing) await silence(); // what played before has gone on until now
        throw error;
      }
      const { stream } = playing;
      if (current !== playing) return stream.close(); // something else was chosen meanwhile
      queue.tellStreams(again ? chooseStreams(stream.source, again) : wishes.chooseFor(playing));
      await load(playing);
      if (handedOver) local.keepTracks();
    },

    setPaused: (isPaused: boolean) => player.call(calls => calls.setPaused(isPaused)),
    async seek(seconds: number): Promise<void> {
      if (!current) return;
      queue.tellTimes({ seconds: Math.max(0, seconds) }, true);
      if (current.stage !== 'coming') await jumps.follow(); // else it will begin there
    },
    followSpeed: settings.follow,
    followVolume: settings.follow,
    /** Has what follows ready, whatever happens to the queue. */
    followQueue(): void {
      const following = followInTurn(async () => {
        if (current && current.stage !== 'coming') await next.keep(followingOf(queue.read()));
      });
      Promise.all([followRepeatMode(), following]).catch(error => log('The next entry is not ready', error));
    },

    async selectStream(type: 'audio' | 'subtitle', index: number): Promise<void> {
      const stream = store.get(streamAtom);
      const key = type === 'audio' ? 'currentAudioStreamIndex' : 'currentSubtitleStreamIndex';
      const before = queue.read()[key];
      queue.tellStreams({ [key]: index });
      if (!stream) return;
      const takeBack = wishes.add(type, stream.source, index);
      const needsOther = isMixedIn(stream, index) || (type === 'subtitle' && isMixedIn(stream, before));
      if (needsOther)
        return reloadForUser().catch(error => {
          log('The server does not mix it in', error);
          if (store.get(streamAtom) !== stream || queue.read()[key] !== index) return; // something else was chosen meanwhile
          queue.tellStreams({ [key]: before }); // what is heard and seen
          takeBack();
          surroundings.tell(type === 'subtitle' && index >= 0 ? 'noSubtitles' : 'noOtherStream');
        });
      void followInTurn(() => next.keep(undefined)); // it was made ready with others
      local.followQueue();
      await tracks.follow();
    },
    limitStream: (maxStreamingBitrate: number | undefined) => reloadForUser({ maxStreamingBitrate }),
    keepTracks(): void {
      wishes.keep(store.get(streamAtom)?.source, queue.read());
    },

    async stop(): Promise<void> {
      const [left, ready] = [current, next.take()];
      replaceCurrent(undefined);
      startHelp.forget();
      wishes.forget();
      store.set(streamAtom, undefined);
      queue.tellTimes({ seconds: 0, durationSeconds: undefined, loadedSeconds: undefined });
      if (left) await Promise.all([silence(), left.stream?.close(), ready?.stream?.close()]);
    },
  };
  return local;

  // What the player tells

  function changed(changes: Partial<PlayerState>): void {
    engine = { ...engine, ...changes };
    pulse.beat();
    settings.hear(changes);
    store.set(subtitleLinesAtom, engine['sub-text'] ?? undefined);
    const isOpen = current !== undefined && current.stage !== 'coming'; // else it is about the one before
    const { 'time-pos': seconds, duration } = changes;
    queue.tellTimes({
      ...(current?.stage === 'running' && !jumps.isUnderWay() && typeof seconds === 'number' && { seconds }),
      ...(isOpen && typeof duration === 'number' && { durationSeconds: findLength(current!, duration) }),
      loadedSeconds: engine['demuxer-cache-time'] ?? undefined,
      speed: engine.speed ?? 1,
    });
    followStatus();
  }

  function entryStarted(id: string): void {
    jumps.forget(); // it was meant for the one before
    if (next.read()?.id === id) {
      moveOn();
      void player.call(calls => calls.remove(0)); // it would keep the one before
    }
    if (current?.id !== id) return;
    current.stage = 'open';
    if (current !== ahead) startHelp.expectPicture(); // its disk may have had to wake
    if (current !== ahead && readSeconds() !== current.startSeconds) void jumps.follow(); // the user jumped while it was opened
    void tracks.showFile(current);
    queue.started(current.stream);
  }

  /** The first picture or sound after a start or a jump. */
  function arrived(): void {
    jumps.arrived();
    if (!current || current.stage === 'coming') return;
    current.stage = 'running';
    startHelp.forget();
    followStatus();
    endWait();
  }

  function entryEnded({ id, how, reason }: EntryEnd): void {
    if (how === 'stopped') return;
    if (next.read()?.id === id) moveOn(); // it should have followed by itself, and couldn't be opened
    if (current?.id !== id) return;
    if (current === ahead) return void local.stop(); // whoever wants it back has it opened anew
    closeCurrent(current);
    if (how === 'failed') {
      log('The player has stopped', reason);
      void startHelp.helpUnreadable(current);
    } else if (isOnAir(current))
      startHelp.giveUp('tooSlow'); // a channel has no end: it may be back for who tries again
    else if (how === 'short') void endEarly(current);
    else if (!next.read()) queue.ranOut(); // else the player goes on by itself
  }

  async function endEarly(playing: Playing): Promise<void> {
    queue.tellStatus('Buffering');
    const isWhole = await streams.isWhole(playing).catch(error => {
      log('Nobody knows whether the film is whole', error);
      return false;
    });
    if (current !== playing) return;
    const { seconds, durationSeconds = 0 } = queue.readTimes();
    // A conversion may break off anywhere, though the file is whole. Near the end there was nothing more to convert.
    const isOver = isWhole && (!playing.stream?.isTranscoded || seconds >= durationSeconds * SEEN_FROM);
    if (!isOver) return startHelp.giveUp('brokenOff');
    queue.tellTimes({ seconds: durationSeconds }); // nobody has missed anything
    queue.ranOut();
  }

  function gone(): void {
    void next.take()?.stream?.close();
    engine = {};
    queue.tellTimes({ loadedSeconds: undefined });
    if (!current) return;
    if (current === ahead) return void local.stop();
    closeCurrent(current);
    void startHelp.helpUnreadable(current, 'playerGone'); // it may have died of this film
  }

  // What follows from it

  function followStatus(): void {
    if (current?.stage !== 'running' || current === ahead) return;
    const isStarving = engine['paused-for-cache'] || jumps.isLong() || (pulse.isSilent() && !engine.pause);
    const status = isStarving ? 'Buffering' : engine.pause ? 'Paused' : 'Playing';
    const { status: before, trouble } = queue.read();
    if (before === status || (isStarving && trouble === 'tooSlow')) return;
    queue.tellStatus(status);
    if (isStarving) startHelp.expectPicture();
    else startHelp.forget();
  }

  function showBeginning({ durationSeconds }: QueueEntry, seconds: number): void {
    queue.tellTimes({ seconds: seconds || NOT_YET_SECONDS, durationSeconds: durationSeconds || undefined }, true);
  }

  /** What the player tells of jumps and positions was about the one before. */
  function replaceCurrent(playing: Playing | undefined): void {
    jumps.forget();
    store.set(subtitleLinesAtom, undefined);
    current = playing;
    ahead = undefined;
    endWait();
  }

  /** What the player tells from now on isn't about it. */
  function closeCurrent(playing: Playing): void {
    jumps.forget();
    playing.stage = 'coming';
  }

  /** The player has gone on by itself. */
  function moveOn(): void {
    void current?.stream?.close();
    const playing = next.take()!;
    replaceCurrent(playing);
    store.set(streamAtom, playing.stream);
    queue.movedOn(playing.entry);
    showBeginning(playing.entry, 0);
    queue.tellStreams(wishes.chooseFor(playing));
  }

  function waitForArrival(): Promise<void> {
    return new Promise(resolve => {
      endWait = resolve;
    });
  }

  async function letGo(playing: Playing, leftAtSeconds: number): Promise<void> {
    const seconds = isOnAir(playing) ? waitsAtSeconds : leftAtSeconds;
    ahead = undefined;
    queue.tellTimes({ seconds, durationSeconds: playing.entry.durationSeconds || undefined }, true);
    const { isPaused = false } = queue.read();
    engine = { ...engine, pause: isPaused }; // else it would count as paused until the player has answered
    const isThere = Math.abs(seconds - waitsAtSeconds) < UNNOTICED_SECONDS;
    const going = [
      ...(isThere ? [] : [tracks.follow(), jumps.follow()]),
      player.call(calls => calls.setPaused(isPaused)),
    ];
    queue.started(playing.stream);
    await Promise.all([...going, followRepeatMode()]);
    local.keepTracks();
  }

  async function load(playing: Playing, start: Partial<Start> = {}): Promise<void> {
    const isPaused = start.isPaused ?? queue.read().isPaused;
    if (isOnAir(playing)) queue.tellTimes({ seconds: 0 }, true);
    const seconds = isOnAir(playing) ? 0 : (start.seconds ?? readSeconds());
    playing.startSeconds = seconds;
    waitsAtSeconds = seconds;
    store.set(streamAtom, playing.stream);
    startHelp.expectPicture();
    const entry = describe(playing, queue.read());
    const open = player.call(calls => calls.open([entry], 0, !isPaused));
    await Promise.all([settings.follow(), followRepeatMode(), open]);
  }

  /** The same entry at the same place, by another stream. Until that is there, the old one plays on. */
  async function reload(wishes: StreamWishes = {}, mustConvert = false): Promise<void> {
    const before = current;
    if (!before) return;
    const stream = await streams.open(before.entry, { ...chosenIn(queue.read(), before), ...wishes }, mustConvert);
    if (current !== before) return stream.close();
    const playing = { ...createPlaying(before.entry, stream), isLastTry: mustConvert };
    replaceCurrent(playing);
    await Promise.all([before.stream?.close(), next.take()?.stream?.close()]); // the server ends the old conversion before it begins another
    if (current !== playing) return;
    queue.tellStatus('Buffering');
    await load(playing);
  }

  /** One change waits for the one before, and then has all that was chosen. */
  function reloadForUser(wishes?: StreamWishes): Promise<void> {
    const entry = current?.entry;
    return reloadInTurn(async () => {
      if (current?.entry === entry) await reload(wishes);
    });
  }

  async function silence(): Promise<void> {
    await player.call(calls => calls.stop()).catch(() => {}); // a player that is gone is silent
  }

  function followRepeatMode(): Promise<void> {
    return player.call(calls => calls.setLoopMode(LOOP_MODES[queue.read().repeatMode]));
  }
}

/** The player only sees how much of a song the server has converted so far. Of a film it knows the whole length. */
const findLength = ({ entry, stream }: Playing, seen: number): number =>
  (!entry.isVideo && stream?.isTranscoded && entry.durationSeconds) || seen;

/** Each stream of a channel begins with what it shows now: no place in another one leads there. */
const isOnAir = (playing: Playing | undefined): boolean => playing?.stream?.source?.liveStreamId !== undefined;

/**
 * The player has opened a converted film that began in the middle by pieces from there. By their times the film begins a
 * picture later than it does, and a jump to before that would land anywhere.
 */
const reachable = (playing: Playing | undefined, seconds: number): number =>
  playing?.stream?.isTranscoded && playing.entry.isVideo && playing.startSeconds > 0 ? Math.max(seconds, 0.5) : seconds;

/** How the player gets it. */
function describe(playing: Playing, indexes: ChosenIndexes): PlayerEntry {
  const { id, stream, startSeconds } = playing;
  const { video, audio, subtitle } = planTracks(stream!, indexes);
  const { address, isTranscoded } = stream!;
  const url = isTranscoded && startSeconds > 0 ? addPlace(address, startSeconds) : address;
  const chosen = { videoTrack: video, audioTrack: audio, subtitleTrack: subtitle };
  return { id, url, startSeconds, isOnAir: isOnAir(playing), ...chosen };
}
