import type { Account } from '../session/Account';
import type { QueueEntry } from './queue/QueueEntry';
import type { Stream } from './streams/openStream';

/** One entry at the player, from its choice until another one plays or it comes by another stream. */
export interface Playing {
  /** By which the player knows it. */
  readonly id: string;
  readonly entry: QueueEntry;
  /** Absent for a file that plays without a sign-in. */
  readonly account?: Account;
  stream?: Stream;
  /** It is tried for the last time: the server converts it because it couldn't be played as it is. */
  isLastTry: boolean;
  /** Where it is, or begins. */
  seconds: number;
  /** Where the player was told to begin. */
  startSeconds: number;
  /** The player has opened it. */
  isOpen: boolean;
  /** Its first picture or sound was there. */
  isRunning: boolean;
  /** Which track of the player each file beside it has become, by the server's index. */
  readonly subtitleFiles: { index: number; address: string; track: number }[];
}

let lastId = 0;

export const createPlaying = (entry: QueueEntry, account: Account | undefined, seconds: number): Playing => ({
  id: String(++lastId),
  entry,
  account,
  seconds,
  startSeconds: seconds,
  isLastTry: false,
  isOpen: false,
  isRunning: false,
  subtitleFiles: [],
});
