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
  /** How many more positions come until one is right and has been told. */
  private positionsToCome = 0;

  constructor(private readonly tell: (changes: Partial<PlayerState>) => void) {}

  /**
   * The sound begins anew. The first position that libmpv then tells leaves out what still lies ready in the sound device:
   * of a song that follows another up to half a second, and its first line would light up while that one can be heard.
   */
  restart(): void {
    if (this.state.pause) return; // no other would come
    this.positionsToCome = 2;
    this.changes['time-pos'] = undefined;
  }

  set<Name extends keyof PlayerState>(name: Name, value: PlayerState[Name]): void {
    this.state[name] = value;
    const toCome = name === 'time-pos' && value !== null ? this.positionsToCome : 0;
    if (toCome > 0) this.positionsToCome--;
    if (toCome === 2) return;
    this.changes[name] = value;
    if (name === 'time-pos') this.positionIsFrom = performance.now();
    if (MAY_WAIT.has(name) && toCome === 0) this.timer ??= setTimeout(() => this.publish(), LONGEST_WAIT_MS);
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
    // This process may have stood still, and the film with it.
    const waitedMs = Math.min(performance.now() - this.positionIsFrom, LONGEST_WAIT_MS);
    return { 'time-pos': seconds + (waitedMs / 1000) * speed };
  }
}
