import type { BaseItemDto, PlayRequest } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import type { Account } from '../../session/Account';
import type { PlayItems } from '../PlayItemsIntent';
import { findItems } from '../queue/findItems';

type Enqueue = (items: readonly BaseItemDto[]) => void;

/** Some apps ask more than once, in this time. Whoever asks later wants to hear it again. */
const ECHO_MS = 2000;

interface Player {
  playItems: PlayItems;
  playNext: Enqueue;
  playLast: Enqueue;
  isPlaying(): boolean;
  readAccount(): Account | undefined;
  log(message: string, error: unknown): void;
}

/** Plays what another app of the user asks for. `play` takes the requests, in their order. */
export function followPlayRequests(player: Player) {
  const { playItems, isPlaying, readAccount, log } = player;
  let last = { asked: '', playedAtMs: 0 };
  /** What is to play now. An answer about the one before may come later. */
  let newest: PlayRequest | undefined;
  return { play, forget };

  /** What was asked for and hasn't begun isn't wanted any more. */
  function forget(): void {
    newest = undefined;
  }

  async function play(request: PlayRequest): Promise<void> {
    const { itemIds = [], startPositionTicks = 0, startIndex = 0, playCommand, ...streams } = request;
    const account = readAccount();
    const askedAtMs = performance.now();
    if (!account || itemIds.length === 0) return;
    const isForLater = playCommand === 'playNext' || playCommand === 'playLast';
    if (!isForLater) newest = request;
    try {
      const items = await findItems(account, itemIds);
      const found = items.filter(item => item !== undefined);
      if (isForLater && isPlaying()) return player[playCommand](found);
      if (!isForLater && newest !== request) return;
      const asked = JSON.stringify(request);
      const isEcho = asked === last.asked && askedAtMs - last.playedAtMs < ECHO_MS;
      if (isEcho) return;
      const hasBegun = await playItems({
        items: found,
        startIndex: startIndex - items.slice(0, startIndex).filter(item => item === undefined).length,
        startPositionMs: ticksToMilliseconds(startPositionTicks),
        audioStreamIndex: streams.audioStreamIndex,
        subtitleStreamIndex: streams.subtitleStreamIndex,
      });
      if (hasBegun) last = { asked, playedAtMs: performance.now() };
    } catch (error) {
      log('What another app has asked for was not played', error);
    }
  }
}
