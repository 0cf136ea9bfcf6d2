import type { BaseItemDto } from '../../api/jellyfin/models';
import type { Account } from '../../session/Account';
import type { PlayItemsIntent } from '../PlayItemsIntent';
import { expandItem, isContainer } from './expandItem';
import { findNextEpisode } from './findNextEpisode';
import { createItemEntry, type QueueEntry } from './QueueEntry';

const TICKS_PER_SECOND = 10_000_000;

interface Found {
  readonly entries: readonly QueueEntry[];
  /** The entry to begin with, and where in it. */
  readonly index: number;
  readonly seconds: number;
}

/** What plays when the user has chosen something: the items themselves, or what the only one of them holds. */
export async function findEntries(account: Account, intent: PlayItemsIntent): Promise<Found> {
  const { items, startIndex, startPositionMs, shuffle = false, ...chosen } = intent;
  const [first] = items;
  const isSeries = items.length === 1 && first?.type === 'series' && !shuffle;
  const isHolder = items.length === 1 && isContainer(first!);
  const held = isHolder ? await expandItem(account, first!, { shuffle, startIndex }) : items;
  const index = isSeries ? findNextEpisode(held) : Math.min(shuffle ? 0 : startIndex, held.length - 1);
  const isWhereLeft = isSeries || startPositionMs === undefined; // a series has no position of its own
  const seconds = shuffle ? 0 : isWhereLeft ? savedSecondsOf(held[index]!) : startPositionMs / 1000;
  const { address } = account.server;
  const entries = held.map((item, each) =>
    createItemEntry(item, { address, chosen: each === index ? chosen : undefined }),
  );
  return { entries, index, seconds };
}

const savedSecondsOf = ({ userData }: BaseItemDto) => (userData?.playbackPositionTicks ?? 0) / TICKS_PER_SECOND;
