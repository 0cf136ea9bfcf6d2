import type { QueueEntry } from '../queue/QueueEntry';
import type { PlaybackTarget, Start, TargetNews } from '../targets/PlaybackTarget';

/** Stands in for whatever else may play: does at once what it is told, and goes nowhere by itself. */
export class TestTarget implements PlaybackTarget {
  readonly type = 'receiver';
  readonly name = 'Living room';
  /** Such as "play Salt 30". */
  readonly orders: string[] = [];

  constructor(
    readonly news: TargetNews,
    /** Titles that it can't play. */
    private readonly unplayable = /^$/,
  ) {}

  async play({ title, durationSeconds }: QueueEntry, { seconds, isPaused }: Start): Promise<void> {
    this.orders.push(`play ${title} ${seconds}`);
    if (this.unplayable.test(title)) throw new Error('No such file');
    this.news.tellTimes({ seconds, durationSeconds });
    this.news.tellStatus(isPaused ? 'Paused' : 'Playing');
    this.news.started();
  }
  followQueue(): void {}
  async setPaused(isPaused: boolean): Promise<void> {
    this.news.tellStatus(isPaused ? 'Paused' : 'Playing');
  }
  async seek(seconds: number): Promise<void> {
    this.news.tellTimes({ seconds });
  }
  async stop(): Promise<void> {
    this.orders.push('stop');
  }
  leave(): void {
    this.orders.push('leave');
  }
}
