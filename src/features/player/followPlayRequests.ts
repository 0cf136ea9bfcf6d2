import type { PlayRequest } from '../../api/jellyfin/models';
import { ask, operations } from '../../api/jellyfin/operations';
import { ticksToMilliseconds } from '../../ui/common/ticksToMilliseconds';
import type { PlayItems } from '../items';
import type { Listener } from './streams/openStream';

interface Player {
  playItems: PlayItems;
  isStopped(): boolean;
  readListener(): Listener | undefined;
  log(message: string, error: unknown): void;
}

/** Plays what another app of the user asks for. The answer takes the requests, in their order. */
export function followPlayRequests({ playItems, isStopped, readListener, log }: Player) {
  let playing = '';
  return async (request: PlayRequest): Promise<void> => {
    const { itemIds = [], startPositionTicks = 0, startIndex = 0, ...streams } = request;
    const listener = readListener();
    const isRepeated = !isStopped() && playing === String(itemIds); // some apps ask more than once
    if (!listener || itemIds.length === 0 || isRepeated) return;
    playing = String(itemIds);
    const { server, userId } = listener;
    try {
      const answer = await ask(server, operations.getItems, {
        userId,
        ids: itemIds,
        fields: ['chapters'],
        excludeLocationTypes: ['virtual'],
        collapseBoxSetItems: false,
        enableTotalRecordCount: false,
      });
      const items = itemIds.flatMap(id => answer?.items?.find(item => item.id === id) ?? []); // servers sort them anew
      await playItems({
        items,
        startIndex,
        startPositionMs: ticksToMilliseconds(startPositionTicks),
        audioStreamIndex: streams.audioStreamIndex,
        subtitleStreamIndex: streams.subtitleStreamIndex,
      });
    } catch (error) {
      log('What another app has asked for was not played', error);
    }
  };
}
