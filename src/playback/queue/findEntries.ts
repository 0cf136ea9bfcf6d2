import type { BaseItemDto } from '../../api/jellyfin/models';
import type { Account } from '../../session/Account';
import type { PlayItemsIntent } from '../PlayItemsIntent';
import { asLeftHere } from '../places/asLeftHere';
import { findLeftPart } from '../places/findLeftPart';
import { expandItem, isContainer } from './expandItem';
import { findItems } from './findItems';
import { findNextEpisode } from './findNextEpisode';
import { listAdditionalParts } from './listAdditionalParts';
import { createItemEntry, createPartEntries, type QueueEntry } from './QueueEntry';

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
  const isSeries = items.length === 1 && (first?.type === 'series' || first?.type === 'season') && !shuffle;
  const isHolder = items.length === 1 && isContainer(first!);
  const held = isHolder ? await expandItem(account, first!, { shuffle, startIndex }) : items;
  // Its first file would lose its place, and who is in the fifth one would have to look for that.
  const isAudioBook = isHolder && first?.type !== 'playlist' && held.every(({ type }) => type === 'audioBook');
  const goesOn = isSeries || (isAudioBook && !shuffle);
  const index = goesOn ? findNextEpisode(held.map(asLeftHere)) : Math.min(shuffle ? 0 : startIndex, held.length - 1);
  const isWhereLeft = !shuffle && (goesOn || startPositionMs === undefined); // it has no position of its own
  const { address } = account.server;
  const createEntry = (item: BaseItemDto, each: number) =>
    createItemEntry(item, { address, chosen: each === index ? chosen : undefined });
  const entries = held.map(createEntry);
  if (!isWhereLeft) return { entries, index, seconds: shuffle ? 0 : (await startPositionMs!) / 1000 };

  const start = held[index]!;
  const parts = await listAdditionalParts(account, start).catch(() => []); // the first one plays without them
  // Where it was closed a moment ago, its page still tells where it was before.
  const [now = start] = parts.length > 0 ? await findItems(account, [start.id ?? '']).catch(() => []) : [];
  const left = findLeftPart([now, ...parts].map(asLeftHere));
  return {
    entries: entries.toSpliced(index + 1, 0, ...createPartEntries(start, parts, { address, chosen })),
    index: index + left.index,
    seconds: left.seconds,
  };
}
