import type { PlayerState } from '../../platform/Player';
import { IDLE_STATE } from './idleState';

/** These change with each picture; a page that heard of every one would have little time for anything else. */
const MAY_WAIT = new Set(['time-pos', 'demuxer-cache-time']);
const LONGEST_WAIT_MS = 200;

/** Keeps the player's state and tells its changes, several at once where possible. */
export class StateNews {
  readonly state: PlayerState = { ...IDLE_STATE };
  private changes: Partial<PlayerState> = {};
  private timer?: NodeJS.Timeout;
  private positionIsFrom = 0;

  constructor(private readonly tell: (changes: Partial<PlayerState>) => void) {}

  set<Name extends keyof PlayerState>(name: Name, value: PlayerState[Name]): void {
    this.state[name] = value;
    this.changes[name] = value;
    if (name === 'time-pos') this.positionIsFrom = performance.now();
    if (MAY_WAIT.has(name)) this.timer ??= setTimeout(() => this.publish(), LONGEST_WAIT_MS);
    else this.publish();
  }

  private publish(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.tell({ ...this.changes, ...this.followPosition() });
    this.changes = {};
  }

  /** It has gone on since libmpv told it: up to 0.1 s in a song, and its lyrics would come late. */
  private followPosition(): Partial<PlayerState> | undefined {
    const { 'time-pos': seconds } = this.changes;
    const { pause, speed, 'paused-for-cache': isStarving } = this.state;
    if (typeof seconds !== 'number' || pause || isStarving) return undefined;
    return { 'time-pos': seconds + ((performance.now() - this.positionIsFrom) / 1000) * speed };
  }
}
