import { ask } from '../api/ask';
import { fromServer } from '../api/http/fromServer';
import type { BaseItemDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { takeTurns } from '../common/takeTurns';
import { secondsToTicks, TICKS_PER_SECOND } from '../common/ticks';
import type { Account } from '../session/Account';
import { readMarks } from '../session/userData';
import { isUnderWay, type PlaybackState } from './PlaybackState';
import { BEGUN_SHARE, comparePlaces, SEEN_FROM } from './places/comparePlaces';
import { tellPlace } from './places/tellPlace';
import { findItems } from './queue/findItems';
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
/** Until then the user may jump on, or go on turning pages or the volume. */
const REST_AFTER_MS = 500;
/** What rests longer may have gone on elsewhere. */
const GONE_ON_AFTER_MS = 60_000;
/** So long after that it ends, before a server does that by itself and takes its place for the newest one. */
const ENDED_AFTER_MS = 180_000;
/** Who has seen so much after the machine has slept goes on with it here. */
const GONE_ON_SECONDS = 15;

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
  /** Since then it rests there. Never before the server has heard of its beginning, by which that dates the place. */
  movedAtMs: number;
  /** When the player has told something last. */
  heardAtMs: number;
  /** Where the machine fell asleep while it played. Nobody has gone on with it here since. */
  sleptAtSeconds?: number;
  /** Where it rests, as the server knows it. */
  knownSeconds?: number;
  /** The last one that was about it. */
  state: PlaybackState;
  /** The server is to hear of it, and has not yet heard of its end. That it must, or it takes the film for seen. */
  needsEnd: boolean;
  /** The server has heard of its beginning. */
  hasBegun: boolean;
  /** The server has heard the last report. One that is starting or has a fault answers, and hears nothing. */
  isHeard: boolean;
  /** A report of its progress is about to be sent. */
  isProgressDue: boolean;
  /** The user has gone on to the next file of the same film. */
  isPassed?: boolean;
  /** As the server stores it with each report. */
  isFavourite: boolean;
  /** Takes back what the server would hear if the window were closed now. */
  farewell?: AbortController;
}

interface Tools extends Pick<Surroundings, 'log' | 'isLent' | 'isServerReachable' | 'leaveAt' | 'keepPlace'> {
  pause(): Promise<void>;
  isElsewhere(): boolean;
}

/**
 * Tells the media server what plays and how far, unless another window does. A film goes on without it.
 *
 * What moves is told as it is. What has rested for a minute may have gone on elsewhere: then the newer place counts, as
 * `comparePlaces` has it. What the server can't hear is kept, and goes by the same rule once it is back.
 */
export function createReports({ log, isLent, isServerReachable, leaveAt, keepPlace, pause, isElsewhere }: Tools) {
  /** The end of a converted film takes a server longer than the start of the next one, which it would then forget. */
  const inTurn = takeTurns();
  let running = 0;
  let lastReportMs = 0;
  let current: Playing | undefined;
  /** The same, also when it has ended. */
  let latest: Playing | undefined;
  let restTimer: ReturnType<typeof setTimeout> | undefined;
  let farewellTimer: ReturnType<typeof setTimeout> | undefined;

  const reports = {
    /** An entry has begun, and the one before has ended. One that comes by another stream, or elsewhere, goes on. */
    begin(playing: Pick<Playing, 'entry' | 'account' | 'stream' | 'seconds'>, state: PlaybackState): void {
      if (current?.entry === playing.entry) Object.assign(current, playing);
      else {
        reports.end();
        const [movedAtMs, heardAtMs] = [Date.now(), Date.now()];
        const news = { needsEnd: false, hasBegun: false, isHeard: false, isProgressDue: false };
        const isFavourite = readHeart(playing.entry);
        current = latest = { ...playing, ...news, state, movedAtMs, heardAtMs, isFavourite };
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
        if (before.state.status !== state.status) tellProgress(current);
        return;
      }
      const step = begunFrom(current.entry.item);
      const hasMoved = sleptAtSeconds !== undefined || Math.trunc(seconds / step) !== Math.trunc(before.seconds / step);
      if (hasMoved) Object.assign(current, { movedAtMs: Date.now(), sleptAtSeconds: undefined });
      if (!current.needsEnd) return void tellBeginning(current);
      if (hasMoved) prepareFarewell(current);
      const hasJumped = Math.abs(seconds - before.seconds) > JUMP_SECONDS;
      // The clock of a hidden window beats once a minute: each beat looks like a jump, and would put the report off for ever.
      if (isDue(current)) tellProgress(current);
      else if (hasJumped || isLouderOrQuieter(before.state, state)) tellAtRest(current);
      else if (hasChanged(before.state, state)) tellProgress(current);
      else if (hasMoved && isBook(current.entry.item)) tellAtRest(current);
    },
    /** The server has told new marks, maybe of what plays. What has rested for long is told once it goes on. */
    followMarks(): void {
      if (current?.needsEnd && !isOld(current) && hasNewHeart(current)) tellProgress(current);
    },
    end(isPassed = false): void {
      if (current?.needsEnd) void tellEnd(Object.assign(current, { isPassed }));
      current = undefined;
    },
    /** The window is about to go. What the server can hear is told by then. */
    leave(): void {
      if (!latest?.needsEnd) return;
      if (isOld(latest)) prepareFarewell(latest); // it may have slept since the last time
      keepEnd(latest, isKnown(latest) || (latest.isHeard && isServerReachable() && !isOld(latest)));
    },
  };
  return reports;

  /** Nobody was watching. The film rests, unless it has played on without this page. */
  function wakeUp(playing: Playing, seconds: number): void {
    playing.sleptAtSeconds = seconds;
    prepareFarewell(playing);
    setTimeout(() => {
      if (current !== playing || playing.sleptAtSeconds === undefined) return;
      pause().catch(error => log('It plays on after the machine has slept', error));
    }, REST_AFTER_MS);
  }

  /** Something that no server has is reported to none. */
  function tell(playing: Playing, what: string, report: (itemId: string) => Promise<unknown>): Promise<void> {
    const itemId = playing.entry.item?.id;
    if (!itemId || isLent()) return Promise.resolve();
    running++;
    lastReportMs = Date.now();
    return inTurn(async () => {
      try {
        if (hasNewHeart(playing)) await renewHeart(playing);
        await report(itemId);
        playing.isHeard = true;
      } catch (error) {
        playing.isHeard = false;
        log(`No report of the ${what}`, error);
      }
      running--;
    });
  }

  /**
   * With each report newer servers store the heart that a song had when it began, and so lose one that it has got since.
   * They read it anew after an end, even of nothing.
   */
  async function renewHeart(playing: Playing): Promise<void> {
    const { account, entry } = playing;
    playing.isFavourite = readHeart(entry);
    await ask(account.server, operations.reportPlaybackStopped, { body: {} }).catch(() => {}); // the report fails too, and says so
  }

  /** Not before something was seen or heard. */
  function tellBeginning(playing: Playing): void {
    if (!isRunning(playing.state) || playing.seconds < begunFrom(playing.entry.item)) return;
    playing.needsEnd = true;
    playing.hasBegun = isLent(); // the other window has told it
    prepareFarewell(playing);
    tellProgress(playing); // from this the server keeps the place and the languages
  }

  /** Comes before all else, again and again until the server has heard it. What rests no longer begins. */
  async function tellStart(playing: Playing, itemId: string): Promise<void> {
    if (playing.hasBegun || isOld(playing)) return;
    const { account, stream, seconds, state } = playing;
    // Without the version: newer servers would take that for what was played last, and hide the film's place.
    const body = {
      canSeek: true,
      itemId,
      audioStreamIndex: state.currentAudioStreamIndex,
      subtitleStreamIndex: state.currentSubtitleStreamIndex,
      playSessionId: stream?.playSessionId,
      positionTicks: secondsToTicks(seconds),
    };
    try {
      await ask(account.server, operations.reportPlaybackStart, { body });
      Object.assign(playing, { hasBegun: true, movedAtMs: Date.now() });
    } catch (error) {
      log('No report of the start', error);
    }
  }

  /** Now and then, while something plays. */
  function isDue({ entry, state: { status } }: Playing): boolean {
    const isRead = isBook(entry.item);
    const isMoving = status === 'Playing' || (isRead && status !== 'Buffering');
    const everyMs = isRead ? BOOK_PROGRESS_EVERY_MS : PROGRESS_EVERY_MS;
    return running === 0 && isMoving && Date.now() - lastReportMs >= everyMs;
  }

  function tellAtRest(playing: Playing, restMs = REST_AFTER_MS): void {
    clearTimeout(restTimer);
    restTimer = setTimeout(() => current === playing && tellProgress(playing), restMs);
  }

  /** As it is once the server listens. */
  function tellProgress(playing: Playing): void {
    if (playing.isProgressDue || isLent()) return;
    playing.isProgressDue = true;
    const telling = tell(playing, 'progress', async itemId => {
      await tellStart(playing, itemId);
      playing.isProgressDue = false;
      try {
        const { account, stream, seconds, state } = playing; // it may go on while the server is asked
        const positionTicks = await findTicks(playing);
        const isPaused = !isUnderWay(state);
        const body = {
          itemId,
          playSessionId: stream?.playSessionId,
          subtitleStreamIndex: state.currentSubtitleStreamIndex,
          audioStreamIndex: state.currentAudioStreamIndex,
          volumeLevel: Math.trunc(state.currentVolume),
          canSeek: true,
          isPaused,
          isMuted: state.isMuted,
          positionTicks,
        };
        await ask(account.server, operations.reportPlaybackProgress, { body });
        playing.knownSeconds = isPaused ? seconds : undefined;
      } catch (error) {
        // What plays is told again anyway. Of what rests, a server that has not heard it believes that it plays on.
        if (current === playing && playing.state.status === 'Paused') tellAtRest(playing, PROGRESS_EVERY_MS);
        throw error;
      }
    });
    // Its page can be open meanwhile, and servers tell of the place only at the end.
    if (isElsewhere() || playing.entry.item?.type === 'audioBook') showPlace(playing, telling);
  }

  /** The last word about an entry, with its own session and position. */
  async function tellEnd(playing: Playing): Promise<void> {
    const { account, stream } = playing;
    const telling = tell(playing, 'end', async itemId => {
      try {
        const positionTicks = await findTicks(playing);
        const body = { itemId, positionTicks, playSessionId: stream?.playSessionId };
        if (playing.hasBegun) await ask(account.server, operations.reportPlaybackStopped, { body });
        else await tellPlace(account, itemId, { positionTicks, leftAtMs: playing.movedAtMs });
        keepEnd(playing, true);
      } catch (error) {
        keepEnd(playing, isKnown(playing));
        throw error;
      }
    });
    showPlace(playing, telling);
    await telling;
    playing.needsEnd = false;
    playing.farewell?.abort(); // not before: the window may close while the server is being told
  }

  /** With its download, or until the server hears of it. */
  function keepEnd(playing: Playing, isTold: boolean): void {
    const { entry, account, movedAtMs: leftAtMs } = playing;
    if (!entry.item?.id || isLent()) return;
    const positionTicks = secondsToTicks(findPlaceToKeep(playing));
    keepPlace(entry.item.id, { userId: account.userId, positionTicks, leftAtMs, isTold });
  }

  /** As far as the server is going to keep it. A song has none. */
  function showPlace(playing: Playing, telling: Promise<void>): void {
    const { item, durationSeconds } = playing.entry;
    const seconds = findPlaceToKeep(playing);
    const share = seconds / durationSeconds;
    const isKept = isBook(item) || (item?.type !== 'audio' && share >= BEGUN_SHARE && share <= SEEN_FROM);
    if (item && isKept && !isLent()) leaveAt(item, secondsToTicks(seconds), telling);
  }

  /** What the server hears in place of the end when the window is closed, or crashes. */
  function prepareFarewell(playing: Playing): void {
    const itemId = playing.entry.item?.id;
    playing.farewell?.abort();
    clearTimeout(farewellTimer);
    if (!itemId || isLent()) return;
    playing.farewell = new AbortController();
    const body = {
      itemId,
      positionTicks: secondsToTicks(findPlaceToKeep(playing)),
      playSessionId: playing.stream?.playSessionId,
      failed: isOld(playing) || undefined, // then the server keeps the place that it has, which may be a newer one
    };
    const server = whenPageGoes(playing.account.server);
    ask(server, operations.reportPlaybackStopped, { body }, playing.farewell.signal).catch(() => {}); // taken back
    if (isOld(playing)) farewellTimer = setTimeout(() => current === playing && endRest(playing), ENDED_AFTER_MS);
    else farewellTimer = setTimeout(() => current === playing && prepareFarewell(playing), GONE_ON_AFTER_MS);
  }

  /** For the server, without a place. It goes on with the next report. */
  function endRest(playing: Playing): void {
    const { server } = playing.account;
    void tell(playing, 'rest', itemId =>
      ask(server, operations.reportPlaybackStopped, { body: { itemId, failed: true } }),
    );
  }
}

/** Where the user is in it, as the server is to hear it. */
async function findTicks(playing: Playing): Promise<number> {
  const { entry, account, movedAtMs: leftAtMs } = playing;
  const positionTicks = secondsToTicks(findPlaceToKeep(playing));
  if (!isOld(playing) || entry.item?.type === 'audio') return positionTicks;
  // Not alone: after a scan servers answer that as it was then.
  const [item] = await findItems({ ...account, server: fromServer(account.server) }, [entry.item?.id ?? '']);
  if (!item?.userData) return positionTicks; // nobody has said that it was left at the beginning
  const { playbackPositionTicks: ticksThere = 0, played } = item.userData;
  const share = playing.seconds / entry.durationSeconds;
  const isDropped = ticksThere === 0 && (share < BEGUN_SHARE || (share > SEEN_FROM && played)); // as servers do near both ends
  const whose = comparePlaces({ positionTicks, leftAtMs, isTold: isKnown(playing) }, item.userData);
  const isSame = isDropped || isAt(playing, ticksThere / TICKS_PER_SECOND);
  return whose === 'server' && !isSame ? ticksThere : positionTicks;
}

/** Whether it has rested here for so long that it may have gone on elsewhere. */
const isOld = ({ movedAtMs }: Playing): boolean => Date.now() - movedAtMs >= GONE_ON_AFTER_MS;

/** Whether the server has heard that it rests here. */
const isKnown = (playing: Playing): boolean => isAt(playing, playing.knownSeconds ?? Infinity);

const isAt = ({ entry, seconds }: Playing, others: number): boolean =>
  Math.abs(seconds - others) < (isBook(entry.item) ? PAGE_SECONDS / 2 : REST_WITHIN_SECONDS);

const readHeart = ({ item = {} }: QueueEntry): boolean => readMarks(item).isFavorite === true;

/** A film keeps it by itself. */
const hasNewHeart = ({ entry, isFavourite }: Playing): boolean => !entry.isVideo && readHeart(entry) !== isFavourite;

/**
 * While something plays, only a machine that sleeps is silent for so long, or a hidden window, whose film has played on.
 * Songs and live channels have no place to lose.
 */
const hasSlept = ({ entry, state, heardAtMs, needsEnd }: Playing): boolean =>
  needsEnd &&
  state.status === 'Playing' &&
  Date.now() - heardAtMs > GONE_ON_AFTER_MS &&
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
