import { ask } from '../api/ask';
import type { BaseItemDto, PlayRequest } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import type { Account } from '../session/Account';
import { ticksToMilliseconds } from '../ui/ticksToMilliseconds';
import type { PlayItems } from './PlayItemsIntent';

type Enqueue = (items: readonly BaseItemDto[]) => void;

interface Player {
  playItems: PlayItems;
  playNext: Enqueue;
  playLast: Enqueue;
  isPlaying(): boolean;
  /** Whether one of them plays or waits. */
  isQueued(itemIds: readonly string[]): boolean;
  readAccount(): Account | undefined;
  log(message: string, error: unknown): void;
}

/** Servers refuse an address that is longer than that of some 200 items. */
const MOST_IDS = 150;

/** Plays what another app of the user asks for. The answer takes the requests, in their order. */
export function followPlayRequests(player: Player) {
  const { playItems, isPlaying, isQueued, readAccount, log } = player;
  let played = '';
  return async (request: PlayRequest): Promise<void> => {
    const { itemIds = [], startPositionTicks = 0, startIndex = 0, playCommand, ...streams } = request;
    const account = readAccount();
    if (!account || itemIds.length === 0) return;
    try {
      const items = await findItems(account, itemIds);
      const found = items.filter(item => item !== undefined);
      if ((playCommand === 'playNext' || playCommand === 'playLast') && isPlaying()) return player[playCommand](found);
      const isRepeated = played === String(itemIds) && isQueued(itemIds); // some apps ask more than once
      if (isRepeated) return;
      const hasBegun = await playItems({
        items: found,
        startIndex: startIndex - items.slice(0, startIndex).filter(item => item === undefined).length,
        startPositionMs: ticksToMilliseconds(startPositionTicks),
        audioStreamIndex: streams.audioStreamIndex,
        subtitleStreamIndex: streams.subtitleStreamIndex,
      });
      if (hasBegun) played = String(itemIds);
    } catch (error) {
      log('What another app has asked for was not played', error);
    }
  };
}

/** In the order of their ids, where servers sort them anew. Some may not be there for this user. */
async function findItems({ server, userId }: Account, itemIds: readonly string[]) {
  const found = new Map<string | undefined, BaseItemDto>();
  for (let start = 0; start < itemIds.length; start += MOST_IDS) {
    const answer = await ask(server, operations.getItems, {
      userId,
      ids: itemIds.slice(start, start + MOST_IDS),
      fields: ['chapters'],
      excludeLocationTypes: ['virtual'],
      collapseBoxSetItems: false,
      enableTotalRecordCount: false,
    });
    for (const item of answer?.items ?? []) found.set(item.id, item);
  }
  return itemIds.map(id => found.get(id));
}
