import { ask } from '../api/ask';
import { fromServer } from '../api/http/fromServer';
import type { BaseItemDto, UserItemDataDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { takeTurns } from '../common/takeTurns';
import { secondsToTicks } from '../common/ticks';
import type { Account } from '../session/Account';
import { hasGoneOnElsewhere } from './hasGoneOnElsewhere';
import type { PlaybackState } from './PlaybackState';
import { findEach } from './queue/findEach';
import type { QueueEntry } from './queue/QueueEntry';
import type { Surroundings } from './Surroundings';
import type { Stream } from './streams/findStream';
import { isBook } from './targets/createBookReader';
import { whenPageGoes } from './whenPageGoes';

const PROGRESS_EVERY_MS = 15_000;
const BOOK_PROGRESS_EVERY_MS = 5000;
/** A book's page lasts no longer, and a whole novel a second. */
const PAGE_SECONDS = 0.001;
/** Further than a film goes by itself from one news of its position to the next. */
const JUMP_SECONDS = 3;
/** A player that is paused comes to rest a little later, which the server isn't told. */
const REST_WITHIN_SECONDS = 2;
/** So far a film may have gone on since the server was told. */
const UNTOLD_SECONDS = JUMP_SECONDS + PROGRESS_EVERY_MS / 1000;
/** Until then the user may jump on, or go on turning pages or the volume. */
const REST_AFTER_MS = 500;
/** What rests longer may have gone on elsewhere unheard, while this machine slept or had no connection. */
const HEARD_WITHIN_MS = 60_000;
/** What the server hears so long after the end may be older than what it has from another device. */
const LATE_AFTER_MS = 5000;
/** Who has seen so much after the machine has slept goes on with it here. */
const GONE_ON_SECONDS = 15;
/** The network may come back later than the machine. */
const ASK_AGAIN_MS = 5000;

/** Past this share of a file servers hold it to be seen, and forget the place. */
export const SEEN_FROM = 0.9;
/** Before this one they hold it not to be begun. */
const BEGUN_SHARE = 0.05;
/** Who closes a film sooner has not begun it, and keeps the place from before. */
export const begunFrom = (item?: BaseItemDto): number => (isBook(item) ? PAGE_SECONDS : 1);
/** The last position that a player tells may lie so far before the end. */
const END_SECONDS = 2;

/** What the server believes to play, wherever that is. */
interface Playing {
  readonly entry: QueueEntry;
  readonly account: Account;
  readonly stream?: Stream;
  seconds: number;
  /** Since then it rests there. */
  movedAtMs: number;
  /** When the player has told something last. */
  heardAtMs: number;
  /** Where the machine fell asleep while it played. Nobody has gone on with it here since. */
  sleptAtSeconds?: number;
  /** When the server had heard of its beginning, by which it dates the place. 0 where it could not hear of that. */
  begunAtMs?: number;
  /** What the server was told last, and when it had heard that, by `performance.now()`. */
  known?: { seconds: number; at: number; isPaused: boolean };
  /** Where the user has gone on with it on another device meanwhile. */
  ticksElsewhere?: number;
  /** The last one that was about it. */
  state: PlaybackState;
  /** The server has heard of it, and not yet of its end. That it must, or it takes the film for seen. */
  isTold: boolean;
  /** Since then it is closed here. */
  endedAtMs?: number;
  /** A report of its progress is about to be sent. */
  isProgressDue: boolean;
  /** The user has gone on to the next file of the same film. */
  isPassed?: boolean;
  /** Takes back what the server would hear if the window were closed now. */
  farewell?: AbortController;
}

interface Tools
  extends Pick<Surroundings, 'log' | 'isLent' | 'isServerReachable' | 'leaveAt' | 'keepPlace' | 'watchMarks'> {
  pause(): Promise<void>;
}

/** Tells the media server what plays and how far, unless another window does. A film goes on without it. */
export function createReports({ log, isLent, isServerReachable, leaveAt, keepPlace, watchMarks, pause }: Tools) {
  /** The end of a converted film takes a server longer than the start of the next one, which it would then forget. */
  const inTurn = takeTurns();
  let running = 0;
  let lastReportMs = 0;
  let current: Playing | undefined;
  /** The same, also when it has ended. */
  let latest: Playing | undefined;
  let restTimer: ReturnType<typeof setTimeout> | undefined;
  let stopWatching = (): void => {};

  const reports = {
    /** An entry has begun, and the one before has ended. One that comes by another stream, or elsewhere, goes on. */
    begin(playing: Pick<Playing, 'entry' | 'account' | 'stream' | 'seconds'>, state: PlaybackState): void {
      if (current?.entry === playing.entry) Object.assign(current, playing);
      else {
        reports.end();
        const [movedAtMs, heardAtMs] = [Date.now(), Date.now()];
        const begun: Playing = { ...playing, state, movedAtMs, heardAtMs, isTold: false, isProgressDue: false };
        current = latest = begun;
        if (begun.entry.item) stopWatching = watchMarks(begun.entry.item, (...told) => hearPlace(begun, ...told));
      }
      reports.follow(playing.seconds, state);
    },
    /** The place has changed, or how it plays. */
    follow(seconds: number, state: PlaybackState): void {
      if (!current) return;
      const before = { ...current };
      Object.assign(current, { seconds, state, heardAtMs: Date.now() });
      if (hasSlept(before)) wakeUp(current, before.seconds);
      const { sleptAtSeconds } = current;
      if (sleptAtSeconds !== undefined && Math.abs(seconds - sleptAtSeconds) < GONE_ON_SECONDS) {
        if (before.state.status !== state.status) void settlePlace(current);
        return;
      }
      const step = begunFrom(current.entry.item);
      const hasMoved = sleptAtSeconds !== undefined || Math.trunc(seconds / step) !== Math.trunc(before.seconds / step);
      if (hasMoved)
        Object.assign(current, { movedAtMs: Date.now(), ticksElsewhere: undefined, sleptAtSeconds: undefined });
      if (!current.isTold) return void tellBeginning(current);
      if (hasMoved) prepareFarewell(current);
      const hasJumped = Math.abs(seconds - before.seconds) > JUMP_SECONDS;
      if (hasJumped || isLouderOrQuieter(before.state, state)) tellAtRest(current);
      else if (isDue(current) || hasChanged(before.state, state)) tellProgress(current);
      else if (hasMoved && isBook(current.entry.item)) tellAtRest(current);
    },
    end(isPassed = false): void {
      stopWatching();
      if (current?.isTold) void tellEnd(Object.assign(current, { isPassed, endedAtMs: Date.now() }));
      current = undefined;
    },
    /** Whether the server has the latest place in it. */
    isPlaceKnown: (itemId: string): boolean => latest?.entry.item?.id === itemId && isKnown(latest),
    /** The window is about to go, with what the server can't hear now. */
    leave(): void {
      if (latest?.isTold && !isServerReachable()) keepEnd(latest);
    },
  };
  return reports;

  /** What rests here for long must not take back the place of another device when it is closed. */
  function hearPlace(playing: Playing, marks: UserItemDataDto, toldAt = performance.now()): void {
    const knownAt = isKnown(playing) ? playing.known?.at : undefined;
    const mayBeCounted = playing.sleptAtSeconds !== undefined || !playing.known?.isPaused;
    const seenFromTicks = mayBeCounted ? secondsToTicks(playing.entry.durationSeconds * SEEN_FROM) : undefined;
    const here = { ...playing, positionTicks: secondsToTicks(playing.seconds), knownAt, seenFromTicks };
    if (!hasGoneOnElsewhere(here, marks, toldAt)) return;
    playing.ticksElsewhere = marks.playbackPositionTicks ?? 0;
    if (playing.isTold) prepareFarewell(playing);
  }

  /** Nobody was watching. The film rests, unless it has played on without this page. */
  function wakeUp(playing: Playing, seconds: number): void {
    playing.sleptAtSeconds = seconds;
    prepareFarewell(playing);
    clearTimeout(restTimer);
    restTimer = setTimeout(() => {
      if (current !== playing || playing.sleptAtSeconds === undefined) return;
      pause().catch(error => log('It plays on after the machine has slept', error));
    }, REST_AFTER_MS);
  }

  /** Where it rests since the machine has slept is told, unless another device has gone on with it. */
  async function settlePlace(playing: Playing): Promise<void> {
    const isOpen = () => current === playing && playing.sleptAtSeconds !== undefined;
    while (isOpen()) {
      try {
        await askPlace(playing, isOpen);
        if (isOpen() && playing.ticksElsewhere === undefined) tellProgress(playing);
        return;
      } catch {
        await new Promise(resolve => setTimeout(resolve, ASK_AGAIN_MS));
      }
    }
  }

  async function askPlace(playing: Playing, isWanted = () => true): Promise<void> {
    const account = { ...playing.account, server: fromServer(playing.account.server) };
    const [item] = await findEach(account, [playing.entry.item?.id ?? '']);
    if (item?.userData && isWanted()) hearPlace(playing, item.userData);
  }

  /** Something that no server has is reported to none. */
  function tell({ entry }: Playing, what: string, report: (itemId: string) => Promise<unknown>): Promise<void> {
    const itemId = entry.item?.id;
    if (!itemId || isLent()) return Promise.resolve();
    running++;
    lastReportMs = Date.now();
    return inTurn(async () => {
      await report(itemId).catch(error => log(`No report of the ${what}`, error));
      running--;
    });
  }

  /** Not before something was seen or heard. */
  function tellBeginning(playing: Playing): void {
    if (!isRunning(playing.state) || playing.seconds < begunFrom(playing.entry.item)) return;
    playing.isTold = true;
    if (isLent()) playing.begunAtMs = Date.now(); // as the other window has told
    prepareFarewell(playing);
    tellProgress(playing); // from this the server keeps the place and the languages
  }

  /** Comes before all else, again and again until the server has heard it. */
  async function tellStart(playing: Playing, itemId: string): Promise<void> {
    if (playing.begunAtMs) return;
    playing.begunAtMs = undefined; // servers tell of it before they answer
    const { account, stream, seconds, state } = playing;
    const body = {
      canSeek: true,
      itemId,
      mediaSourceId: stream?.source?.id,
      audioStreamIndex: state.currentAudioStreamIndex,
      subtitleStreamIndex: state.currentSubtitleStreamIndex,
      playSessionId: stream?.playSessionId,
      positionTicks: secondsToTicks(seconds),
    };
    try {
      await ask(account.server, operations.reportPlaybackStart, { body });
      playing.begunAtMs = Date.now();
    } catch (error) {
      log('No report of the start', error);
      playing.begunAtMs = 0;
    }
  }

  /** Now and then, while something plays. */
  function isDue({ entry, state: { status } }: Playing): boolean {
    const isRead = isBook(entry.item);
    const isMoving = status === 'Playing' || (isRead && status !== 'Buffering');
    const everyMs = isRead ? BOOK_PROGRESS_EVERY_MS : PROGRESS_EVERY_MS;
    return running === 0 && isMoving && Date.now() - lastReportMs >= everyMs;
  }

  function tellAtRest(playing: Playing): void {
    clearTimeout(restTimer);
    restTimer = setTimeout(() => current === playing && tellProgress(playing), REST_AFTER_MS);
  }

  /** As it is once the server listens. */
  function tellProgress(playing: Playing): void {
    if (playing.isProgressDue || isLent()) return;
    playing.isProgressDue = true;
    void tell(playing, 'progress', async itemId => {
      if (!isLate(playing)) await tellStart(playing, itemId);
      if (isLate(playing)) return; // its end looks first whether the user has gone on elsewhere
      const { account, stream, seconds, state } = playing;
      playing.isProgressDue = false;
      const isPaused = state.status !== 'Playing' && state.status !== 'Buffering';
      const body = {
        itemId,
        playSessionId: stream?.playSessionId,
        subtitleStreamIndex: state.currentSubtitleStreamIndex,
        audioStreamIndex: state.currentAudioStreamIndex,
        volumeLevel: Math.trunc(state.currentVolume),
        canSeek: true,
        isPaused,
        isMuted: state.isMuted,
        positionTicks: findTicksToKeep(playing),
      };
      await ask(account.server, operations.reportPlaybackProgress, { body });
      playing.known = { seconds, at: performance.now(), isPaused };
      if (current === playing) prepareFarewell(playing);
    });
  }

  /** The last word about an entry, with its own session and position. */
  async function tellEnd(playing: Playing): Promise<void> {
    const { account, movedAtMs } = playing;
    const telling = tell(playing, 'end', async itemId => {
      try {
        if (isLate(playing) || Date.now() - movedAtMs > HEARD_WITHIN_MS) await askPlace(playing);
        await tellStart(playing, itemId);
        await ask(account.server, operations.reportPlaybackStopped, { body: describeEnd(playing, itemId) });
      } catch (error) {
        keepEnd(playing);
        throw error;
      }
    });
    showPlace(playing, telling);
    await telling;
    playing.isTold = false;
    playing.farewell?.abort(); // not before: the window may close while the server is being told
  }

  /** Until the server is back. What it has already it may have from another device by then. A song has no place. */
  function keepEnd(playing: Playing): void {
    const { entry, account, movedAtMs: leftAtMs } = playing;
    if (!entry.item?.id || entry.item.type === 'audio' || isLent()) return;
    if (isKnown(playing) && playing.known?.isPaused) return;
    keepPlace(entry.item.id, { userId: account.userId, positionTicks: findTicksToKeep(playing), leftAtMs });
  }

  /** As far as the server is going to keep it. A song has none. */
  function showPlace(playing: Playing, telling: Promise<void>): void {
    const { item, durationSeconds } = playing.entry;
    const seconds = findPlaceToKeep(playing);
    const share = seconds / durationSeconds;
    const isKept = isBook(item) || (item?.type !== 'audio' && share >= BEGUN_SHARE && share <= SEEN_FROM);
    if (item && isKept && !isLent() && playing.ticksElsewhere === undefined)
      leaveAt(item, secondsToTicks(seconds), telling);
  }

  /** What the server hears in place of the end when the window is closed, or crashes. */
  function prepareFarewell(playing: Playing): void {
    const itemId = playing.entry.item?.id;
    playing.farewell?.abort();
    if (!itemId || isLent()) return;
    playing.farewell = new AbortController();
    // The server may know a newer place by now, and keeps it where it hears of a failure.
    const failed = (playing.sleptAtSeconds !== undefined && isKnown(playing) && !playing.known?.isPaused) || undefined;
    const values = { body: { ...describeEnd(playing, itemId), failed } };
    const server = whenPageGoes(playing.account.server);
    ask(server, operations.reportPlaybackStopped, values, playing.farewell.signal).catch(() => {}); // taken back
  }
}

/** Whether the server has been told of the place, but for the little that played before the machine fell asleep. */
function isKnown({ entry, sleptAtSeconds, seconds, known }: Playing): boolean {
  if (!known) return false;
  if (sleptAtSeconds !== undefined) return Math.abs(sleptAtSeconds - known.seconds) < UNTOLD_SECONDS;
  return Math.abs(seconds - known.seconds) < (isBook(entry.item) ? PAGE_SECONDS / 2 : REST_WITHIN_SECONDS);
}

const isLate = ({ endedAtMs = Infinity }: Playing): boolean => Date.now() - endedAtMs > LATE_AFTER_MS;

/** While something plays, only a machine that sleeps is silent for so long. Songs and live channels have no place to lose. */
const hasSlept = ({ entry, state, heardAtMs, isTold }: Playing): boolean =>
  isTold &&
  state.status === 'Playing' &&
  Date.now() - heardAtMs > HEARD_WITHIN_MS &&
  entry.durationSeconds > 0 &&
  entry.item !== undefined &&
  entry.item.type !== 'audio';

const isRunning = ({ status }: PlaybackState) => status === 'Playing' || status === 'Paused';

/** Other apps of the user show it at once, and the server keeps the languages for the next time. */
const hasChanged = (before: PlaybackState, now: PlaybackState): boolean =>
  (isRunning(now) && before.status !== now.status) ||
  before.currentAudioStreamIndex !== now.currentAudioStreamIndex ||
  before.currentSubtitleStreamIndex !== now.currentSubtitleStreamIndex;

const isLouderOrQuieter = (before: PlaybackState, now: PlaybackState): boolean =>
  before.currentVolume !== now.currentVolume || before.isMuted !== now.isMuted;

const describeEnd = (playing: Playing, itemId: string) => ({
  itemId,
  positionTicks: findTicksToKeep(playing),
  playSessionId: playing.stream?.playSessionId,
});

const findTicksToKeep = (playing: Playing): number =>
  playing.ticksElsewhere ?? secondsToTicks(findPlaceToKeep(playing));

/**
 * A film in several files isn't seen with the first one. Who leaves it near the end of that would begin anew, and so goes
 * on a little earlier instead.
 */
function findPlaceToKeep({ entry, seconds, state, isPassed }: Playing): number {
  const { queue, currentItemIndex = -1 } = state;
  const end = entry.durationSeconds;
  const isOver = isPassed || seconds >= end - END_SECONDS || !queue[currentItemIndex + 1]?.isFurtherPart;
  return isOver ? seconds : Math.min(seconds, end * SEEN_FROM - 1);
}
