import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import type { ChosenStreams } from '../../../playback/PlayItemsIntent';
import { playback } from '../../../playback/playback';
import { requireAccount } from '../../../session/accountAtom';
import { showMessage } from '../../../ui/controls/showMessage';

export const addToQueue = (item: BaseItemDto, chosen?: ChosenStreams) =>
  tellHowItGoes(playback.enqueue([item], { chosen }), () => texts.addedToQueue);

export const playNext = (item: BaseItemDto, chosen?: ChosenStreams) =>
  tellHowItGoes(playback.enqueue([item], { isNext: true, chosen }), () => texts.theSelectedItemWillBePlayed);

/** As many songs as wanted that go well with it. A song that waits or plays already isn't among them. */
export const addInstantMix = (itemId: string, length: number) =>
  tellHowItGoes(findMix(itemId, length).then(playback.enqueue), () => texts.instantMixAddedToQueue);

async function findMix(itemId: string, limit: number): Promise<readonly BaseItemDto[]> {
  const { server, userId } = requireAccount();
  const fields = ['canDownload', 'canDelete'] as const; // for the menus of what plays
  const answer = await ask(server, operations.getInstantMix, { itemId, userId, limit, fields });
  const { queue } = store.get(playback.stateAtom);
  const isQueued = queue.some(({ item }) => item?.id === itemId);
  const found = answer?.items?.filter(({ id }) => !isQueued || id !== itemId) ?? [];
  if (found.length === 0) throw new Error('No items found');
  return found;
}

async function tellHowItGoes(work: Promise<void>, describeSuccess: () => string): Promise<void> {
  try {
    await work;
    showMessage(describeSuccess(), { kind: 'success' });
  } catch (error) {
    appLogger.error('The queue stays as it was', error);
    showMessage(describeFailure(error), { kind: 'error' });
  }
}
