import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { requireAccount } from '../../../session/accountAtom';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';

const MIX_LENGTH = 100;

/** What can be done with an item while something plays. `isInQueue`: the menu belongs to its entry in the queue itself. */
export function listQueueActions(item: BaseItemDto, isInQueue = false): MenuAction[] {
  const state = store.get(playback.stateAtom);
  if (!currentEntryOf(state)?.item || !item.id) return [];
  const { queue, currentItemIndex = 0 } = state;
  const { enqueue, moveEntry: move, removeEntry: remove } = playback;
  const index = queue.findIndex(entry => entry.item?.id === item.id);
  const isQueued = index >= 0;
  const isCurrent = index === currentItemIndex;
  const playNext: MenuAction = {
    text: () => texts.playNext,
    icon: 'playlist_add',
    run() {
      move(index, index < currentItemIndex ? currentItemIndex : currentItemIndex + 1); // what stood before it leaves a gap
      showMessage(texts.theSelectedItemWillBePlayed, { kind: 'success' });
    },
  };
  const actions: (MenuAction | false)[] = isInQueue
    ? [
        index > 0 && { text: () => texts.moveToTheBeginning, icon: 'skip_previous', run: () => move(index, 0) },
        isQueued && !isCurrent && { text: () => texts.removeFromQueue, icon: 'close', run: () => remove(index) },
        isQueued && !isCurrent && playNext,
        isQueued &&
          index < queue.length - 1 && {
            text: () => texts.moveToTheEnd,
            icon: 'skip_next',
            run: () => move(index, queue.length - 1),
          },
      ]
    : [
        isQueued && !isCurrent && playNext,
        !isQueued && {
          text: () => texts.addToQueue,
          icon: 'queue_music',
          run: () => tellHowItGoes(enqueue([item]), () => texts.addedToQueue),
        },
        isAudioKind(item) && {
          text: () => texts.instantMix,
          icon: 'graphic_eq',
          run: () => tellHowItGoes(findMix(item.id!).then(enqueue), () => texts.instantMixAddedToQueue),
        },
      ];
  return actions.filter(action => action !== false);
}

const isAudioKind = ({ type = 'unknownDefaultOpenApi' }: BaseItemDto) =>
  ['audio', 'musicAlbum', 'musicArtist', 'musicGenre'].includes(type);

/** Songs that go well with it. */
async function findMix(itemId: string): Promise<readonly BaseItemDto[]> {
  const { server, userId } = requireAccount();
  const answer = await ask(server, operations.getInstantMix, { itemId, userId, limit: MIX_LENGTH });
  if (!answer?.items?.length) throw new Error('No items found');
  return answer.items;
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
