import { ask, operations } from '../../api/jellyfin/operations';
import type { PlaybackState } from './PlaybackState';
import type { Playing } from './Playing';

const PROGRESS_EVERY_MS = 15_000;
const BOOK_PROGRESS_EVERY_MS = 5000;

type Log = (message: string, error: unknown) => void;

/** Tells the media server what plays and how far. A film goes on without it. */
export function createReports(log: Log) {
  let running = 0;
  let lastReportMs = 0;

  /** Something that no server has is reported to none. */
  const send = async (playing: Playing, what: string, report: (itemId: string) => Promise<unknown>) => {
    const itemId = playing.entry.item?.id;
    if (!itemId) return;
    running++;
    lastReportMs = Date.now();
    await report(itemId).catch(error => log(`No report of the ${what}`, error));
    running--;
  };

  const reports = {
    started(playing: Playing, state: PlaybackState): Promise<void> {
      playing.isReported = true;
      const { listener, stream } = playing;
      return send(playing, 'start', itemId => {
        const body = {
          canSeek: true,
          itemId,
          mediaSourceId: stream?.source?.id,
          audioStreamIndex: state.currentAudioStreamIndex,
          subtitleStreamIndex: state.currentSubtitleStreamIndex,
          playSessionId: stream?.playSessionId,
        };
        return ask(listener.server, operations.reportPlaybackStart, { body });
      });
    },

    progress(playing: Playing, state: PlaybackState): Promise<void> {
      const { listener, stream, seconds } = playing;
      return send(playing, 'progress', itemId => {
        const body = {
          itemId,
          playSessionId: stream?.playSessionId,
          subtitleStreamIndex: state.currentSubtitleStreamIndex,
          audioStreamIndex: state.currentAudioStreamIndex,
          volumeLevel: Math.trunc(state.currentVolume),
          canSeek: true,
          isPaused: state.status === 'Paused',
          isMuted: state.isMuted,
          positionTicks: ticksOf(seconds),
        };
        return ask(listener.server, operations.reportPlaybackProgress, { body });
      });
    },

    /** Now and then, while something plays. */
    async progressIfDue(playing: Playing, state: PlaybackState): Promise<void> {
      const isBook = playing.entry.item?.mediaType === 'book';
      const isDue = Date.now() - lastReportMs >= (isBook ? BOOK_PROGRESS_EVERY_MS : PROGRESS_EVERY_MS);
      if (running === 0 && isDue && (isBook || state.status === 'Playing')) await reports.progress(playing, state);
    },

    /** The last word about an entry, with its own session and position. */
    stopped(playing: Playing): Promise<void> {
      const { listener, stream, seconds } = playing;
      return send(playing, 'end', itemId => {
        const body = { itemId, positionTicks: ticksOf(seconds), playSessionId: stream?.playSessionId };
        return ask(listener.server, operations.reportPlaybackStopped, { body });
      });
    },
  };
  return reports;
}

/** Whole milliseconds, in ticks of 100 ns. */
const ticksOf = (seconds: number) => Math.trunc(seconds * 1000) * 10_000;
