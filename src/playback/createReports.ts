import { ask } from '../api/ask';
import { operations } from '../api/jellyfin/operations';
import type { Account } from '../session/Account';
import type { PlaybackState } from './PlaybackState';
import type { QueueEntry } from './queue/QueueEntry';
import type { Stream } from './streams/findStream';
import { whenPageGoes } from './whenPageGoes';

const PROGRESS_EVERY_MS = 15_000;
const BOOK_PROGRESS_EVERY_MS = 5000;
/** Who closes a film sooner has not begun it. */
const WORTH_TELLING_FROM_SECONDS = 1;

type Log = (message: string, error: unknown) => void;

/** What the server believes to play, wherever that is. */
interface Playing {
  readonly entry: QueueEntry;
  readonly account: Account;
  readonly stream?: Stream;
  seconds: number;
  isPaused: boolean;
  /** Takes back what the server would hear if the window were closed now. */
  farewell?: AbortController;
}

/** Tells the media server what plays and how far, unless another window does. A film goes on without it. */
export function createReports(log: Log, isLent: () => boolean) {
  let running = 0;
  let lastReportMs = 0;
  let current: Playing | undefined;

  const reports = {
    /** An entry has begun, and the one before has ended. One that comes by another stream, or elsewhere, goes on. */
    begin(playing: Omit<Playing, 'isPaused'>, state: PlaybackState): void {
      if (current?.entry === playing.entry) return void Object.assign(current, playing);
      reports.end();
      current = { ...playing, isPaused: false };
      void tellStart(current, state);
    },
    follow(seconds: number, state: PlaybackState): void {
      if (!current) return;
      const isNextSecond = Math.trunc(seconds) !== Math.trunc(current.seconds);
      current.seconds = seconds;
      if (isNextSecond) prepareFarewell(current);
      if (isDue(current, state)) void tellProgress(current, state);
    },
    followStatus(state: PlaybackState): void {
      const isPaused = state.status === 'Paused';
      if (!current || state.status === 'Buffering' || isPaused === current.isPaused) return;
      current.isPaused = isPaused;
      void tellProgress(current, state);
    },
    end(): void {
      const ended = current;
      current = undefined;
      if (!ended) return;
      if (ended.seconds >= WORTH_TELLING_FROM_SECONDS) void tellEnd(ended);
      else ended.farewell?.abort(); // else its place from before would be lost
    },
  };
  return reports;

  /** Something that no server has is reported to none. */
  async function tell({ entry }: Playing, what: string, report: (itemId: string) => Promise<unknown>): Promise<void> {
    const itemId = entry.item?.id;
    if (!itemId || isLent()) return;
    running++;
    lastReportMs = Date.now();
    await report(itemId).catch(error => log(`No report of the ${what}`, error));
    running--;
  }

  function tellStart(playing: Playing, state: PlaybackState): Promise<void> {
    const { account, stream } = playing;
    return tell(playing, 'start', itemId => {
      const body = {
        canSeek: true,
        itemId,
        mediaSourceId: stream?.source?.id,
        audioStreamIndex: state.currentAudioStreamIndex,
        subtitleStreamIndex: state.currentSubtitleStreamIndex,
        playSessionId: stream?.playSessionId,
      };
      return ask(account.server, operations.reportPlaybackStart, { body });
    });
  }

  /** Now and then, while something plays. */
  function isDue({ entry }: Playing, { status }: PlaybackState): boolean {
    const isBook = entry.item?.mediaType === 'book';
    const isMoving = status === 'Playing' || (isBook && status !== 'Buffering');
    const everyMs = isBook ? BOOK_PROGRESS_EVERY_MS : PROGRESS_EVERY_MS;
    return running === 0 && isMoving && Date.now() - lastReportMs >= everyMs;
  }

  function tellProgress(playing: Playing, state: PlaybackState): Promise<void> {
    const { account, stream, seconds } = playing;
    return tell(playing, 'progress', itemId => {
      const body = {
        itemId,
        playSessionId: stream?.playSessionId,
        subtitleStreamIndex: state.currentSubtitleStreamIndex,
        audioStreamIndex: state.currentAudioStreamIndex,
        volumeLevel: Math.trunc(state.currentVolume),
        canSeek: true,
        isPaused: state.status !== 'Playing' && state.status !== 'Buffering',
        isMuted: state.isMuted,
        positionTicks: ticksOf(seconds),
      };
      return ask(account.server, operations.reportPlaybackProgress, { body });
    });
  }

  /** The last word about an entry, with its own session and position. */
  async function tellEnd(playing: Playing): Promise<void> {
    const { server } = playing.account;
    await tell(playing, 'end', itemId =>
      ask(server, operations.reportPlaybackStopped, { body: describeEnd(playing, itemId) }),
    );
    playing.farewell?.abort(); // not before: the window may close while the server is being told
  }

  /** What the server hears in place of the end when the window is closed, or crashes. */
  function prepareFarewell(playing: Playing): void {
    const itemId = playing.entry.item?.id;
    playing.farewell?.abort();
    if (!itemId || isLent() || playing.seconds < WORTH_TELLING_FROM_SECONDS) return;
    playing.farewell = new AbortController();
    const values = { body: describeEnd(playing, itemId) };
    const server = whenPageGoes(playing.account.server);
    ask(server, operations.reportPlaybackStopped, values, playing.farewell.signal).catch(() => {}); // taken back
  }
}

const describeEnd = ({ seconds, stream }: Playing, itemId: string) => ({
  itemId,
  positionTicks: ticksOf(seconds),
  playSessionId: stream?.playSessionId,
});

/** Whole milliseconds, in ticks of 100 ns. */
const ticksOf = (seconds: number) => Math.trunc(seconds * 1000) * 10_000;
