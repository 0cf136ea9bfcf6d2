import type { BaseItemDto, PlayRequest } from '../api/jellyfin/models';
import type { Account } from '../session/Account';
import { ticksToMilliseconds } from '../ui/ticksToMilliseconds';
import type { PlayItems } from './PlayItemsIntent';
import { findItems } from './queue/findItems';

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
