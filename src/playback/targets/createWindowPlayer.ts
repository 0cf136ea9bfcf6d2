import { currentEntryOf, type PlaybackState } from '../PlaybackState';
import { writePlaybackState } from '../playbackStateJson';
import type { QueueEntry } from '../queue/QueueEntry';
import type { PlaybackTarget, TargetNews } from './PlaybackTarget';

interface Link {
  call(method: string, argument?: unknown): Promise<unknown>;
  /** What the window tells from now on. */
  listen(hear: Record<string, (told: never) => void>): void;
}

/** Another window of the app. It has the queue and goes on by itself; this one keeps it, and tells the server. */
export function createWindowPlayer(news: TargetNews, { call, listen }: Link): PlaybackTarget {
  let sent: PlaybackState | undefined;
  let started: QueueEntry | undefined;
  let prepared: QueueEntry | undefined;
  let endWait = (_isReady: boolean): void => {};
  let isPlaying = false;
  let isBuffering = true;

  listen({
    onIndexChanged(index: number) {
      const entry = sent?.queue[index];
      if (!entry || entry === currentEntryOf(news.read())) return;
      news.movedOn(entry);
      showBeginning(entry, 0);
    },
    onPositionChanged: (seconds: number) => news.tellTimes({ seconds }),
    onPlaying(told: boolean) {
      isPlaying = told;
      followStatus();
    },
    onBufferingStatusChanged(told: boolean) {
      isBuffering = told;
      followStatus();
    },
    onRanOut: news.ranOut,
    onExit() {
      endWait(false);
      news.gone();
    },
  });

  return {
    type: 'window',
    endsWithFilm: true,
    async prepare(entry, seconds) {
      const isReady = new Promise<boolean>(resolve => {
        endWait = resolve;
      });
      await send('initialize', seconds, true);
      if (!(await isReady)) throw new Error('The window has gone');
      prepared = entry;
    },
    async play(entry, { seconds, isPaused }) {
      showBeginning(entry, seconds);
      const { queue } = news.read();
      started = undefined;
      if (queue !== sent?.queue) return send('initialize', seconds, isPaused);
      if (prepared !== entry) await call('playbackJumpToIndex', queue.indexOf(entry));
      prepared = undefined;
      if (seconds > 0) await call('playbackSeek', Math.trunc(seconds * 1000));
      if (isPaused) followStatus();
      else await call('playbackPlay');
    },
    followQueue() {
      const { queue, repeatMode } = news.read();
      const isKnown = queue === sent?.queue && repeatMode === sent.repeatMode;
      if (sent && !isKnown) send('queueChanged', news.readTimes().seconds).catch(() => {}); // as below
    },
    setPaused: isPaused => tell(isPaused ? 'playbackPause' : 'playbackPlay'),
    async seek(seconds) {
      news.tellTimes({ seconds });
      await tell('playbackSeek', Math.trunc(seconds * 1000));
    },
    async selectStream(type, index) {
      news.tellStreams(type === 'audio' ? { currentAudioStreamIndex: index } : { currentSubtitleStreamIndex: index });
      await tell(type === 'audio' ? 'playbackAudioIndex' : 'playbackSubtitleIndex', index);
    },
    async stop() {
      news.tellTimes({ seconds: 0, durationSeconds: undefined, loadedSeconds: undefined });
      await tell('shutdownNow');
    },
  };

  /** A window may go at any time. Then `onExit` follows, and this one plays. */
  async function tell(method: string, argument?: unknown): Promise<void> {
    await call(method, argument).catch(() => {});
  }

  async function send(method: string, seconds: number, isPaused = false): Promise<void> {
    sent = news.read();
    const state = { ...sent, status: isPaused ? 'Paused' : 'Playing' } as const;
    await call(method, JSON.stringify({ playbackState: writePlaybackState({ state, positionMs: seconds * 1000 }) }));
  }

  function showBeginning({ durationSeconds }: QueueEntry, seconds: number): void {
    news.tellTimes({ seconds, durationSeconds: durationSeconds || undefined });
  }

  function followStatus(): void {
    if (!isBuffering) endWait(true);
    const entry = currentEntryOf(news.read());
    news.tellStatus(isBuffering ? 'Buffering' : isPlaying ? 'Playing' : 'Paused');
    if (isBuffering || entry === started) return;
    started = entry;
    news.started();
  }
}
