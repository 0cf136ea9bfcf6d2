import { atom } from 'jotai';
import type { BaseItemDto } from '../api/jellyfin/models';

/** What plays and waits, for menus that change it. */
export interface PlayQueue {
  /** Of the items, in their order. */
  readonly ids: readonly (string | undefined)[];
  readonly currentIndex: number;
  /** Plays them after all others. */
  enqueue(items: readonly BaseItemDto[]): Promise<void>;
  /** `to` is the place afterwards. */
  move(from: number, to: number): void;
  remove(index: number): void;
}

/** Filled by the player while something of the media server plays. */
export const playQueueAtom = atom<PlayQueue | undefined>(undefined);
