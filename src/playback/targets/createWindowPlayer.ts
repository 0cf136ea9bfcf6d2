import { MediaSourceInfo } from '../../api/jellyfin/models';
import { allChoicesOf, choicesOf } from '../choicesOf';
import { currentEntryOf, type PlaybackState } from '../PlaybackState';
import type { PlaybackTrouble } from '../PlaybackTrouble';
import type { QueueEntry } from '../queue/QueueEntry';
import type { Stream } from '../streams/findStream';
import { type HandedOver, writeHandedOver } from '../windows/playbackStateJson';
import { type PlaybackTarget, type Start, type TargetNews, UNNOTICED_SECONDS } from './PlaybackTarget';

/** Its address stays where it plays. */
export type ToldStream = Omit<Stream, 'address' | 'source'> & { source?: unknown };

interface Link {
  call(method: string, argument?: unknown): Promise<unknown>;
  /** What the window tells from now on. */
  listen(hear: Record<string, (told: never) => void>): void;
}

/** Another window of the app. It has the queue and goes on by itself; this one keeps it, and tells the server. */
export function createWindowPlayer(news: TargetNews, { call, listen }: Link): PlaybackTarget {
  let sent: PlaybackState | undefined;
  let started: QueueEntry | undefined;
  let stream: Stream | undefined;
  let prepared: QueueEntry | undefined;
  /** Maybe while the film still waited there, when nobody listens. */
  let chosenThere: Partial<PlaybackState> = {};
  let waitsAtSeconds = 0;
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
    onPositionChanged: (seconds: number) => news.tellTimes({ seconds, speed: news.read().playbackRate }),
    onBufferedDurationChanged: (loadedSeconds: number) => news.tellTimes({ loadedSeconds }),
    onStreamChanged({ source, ...told }: ToldStream) {
      stream = { ...told, source: source === undefined ? undefined : MediaSourceInfo.read(source), address: '' };
      started = undefined; // the server hears of it with the next picture
    },
    onChoicesChanged(choices: Partial<PlaybackState>) {
      chosenThere = choices;
      news.tellStreams(choices);
    },
    onPlaying(told: boolean) {
      isPlaying = told;
      followStatus();
    },
    onBufferingStatusChanged(told: boolean) {
      isBuffering = told;
      followStatus();
    },
    onFailed: (trouble: PlaybackTrouble) => news.tellTrouble(trouble),
    onRanOut: news.ranOut,
    onExit() {
      endWait(false);
      news.gone();
    },
  });

  return {
    type: 'window',
    endsWithFilm: true,
    async prepare(entry, start) {
      waitsAtSeconds = start.seconds;
      if (prepared === entry) return void (await call('waitAt', start.seconds));
      const isReady = new Promise<boolean>(resolve => {
        endWait = resolve;
      });
      await send('initialize', { ...start, isPaused: true }, { isOnItsWay: !news.read().isPaused });
      if (!(await isReady)) throw new Error('The window has gone');
      prepared = entry;
    },
    async play(entry, start) {
      const { seconds, isPaused } = start;
      showBeginning(entry, seconds);
      const { queue } = news.read();
      started = undefined;
      const isPrepared = prepared === entry;
      const isKnown = queue === sent?.queue;
      if (isPrepared ? hasChosenSince(sent!) : !isKnown) {
        prepared = undefined;
        return send('initialize', start);
      }
      if (isPrepared) news.tellStreams(chosenThere);
      if (!isKnown) await send('queueChanged', start);
      if (!isPrepared) {
        await call('playbackJumpToIndex', queue.indexOf(entry));
        waitsAtSeconds = 0;
      }
      prepared = undefined;
      const isThere = Math.abs(seconds - waitsAtSeconds) < UNNOTICED_SECONDS;
      const seeking = !isThere && call('playbackSeek', Math.trunc(seconds * 1000));
      if (isPaused) followStatus();
      await Promise.all([seeking, !isPaused && call('playbackPlay')]);
    },
    followQueue() {
      const { queue, repeatMode } = news.read();
      const isKnown = queue === sent?.queue && repeatMode === sent.repeatMode;
      if (sent && !isKnown) send('queueChanged', news.readTimes()).catch(() => {}); // as below
    },
    setPaused: isPaused => tell(isPaused ? 'playbackPause' : 'playbackPlay'),
    async seek(seconds) {
      news.tellTimes({ seconds });
      await tell('playbackSeek', Math.trunc(seconds * 1000));
    },
    followVolume: followChoices,
    followSpeed: followChoices,
    followLook: followChoices,
    async selectStream(type, index) {
      news.tellStreams(type === 'audio' ? { currentAudioStreamIndex: index } : { currentSubtitleStreamIndex: index });
      await tell(type === 'audio' ? 'playbackAudioIndex' : 'playbackSubtitleIndex', index);
    },
    async stop() {
      news.tellTimes({ seconds: 0, durationSeconds: undefined, loadedSeconds: undefined });
      await tell('shutdownNow');
    },
  };

  function followChoices(): Promise<void> {
    return tell('choicesChanged', choicesOf(news.read()));
  }

  /** A window may go at any time. Then `onExit` follows, and this one plays. */
  async function tell(method: string, argument?: unknown): Promise<void> {
    await call(method, argument).catch(() => {});
  }

  async function send(
    method: string,
    { seconds, isPaused, streams }: Start,
    more?: Pick<HandedOver, 'isOnItsWay'>,
  ): Promise<void> {
    sent = news.read();
    const state = { ...sent, status: isPaused ? 'Paused' : 'Playing' } as const;
    const { mediaSourceId } = streams ?? {};
    await call(method, writeHandedOver({ state, positionMs: seconds * 1000, mediaSourceId, ...more }));
  }

  /** While the window was made ready, which has it as it was before. */
  function hasChosenSince(before: PlaybackState): boolean {
    return JSON.stringify(allChoicesOf(before)) !== JSON.stringify(allChoicesOf(news.read()));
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
    news.started(stream);
  }
}
