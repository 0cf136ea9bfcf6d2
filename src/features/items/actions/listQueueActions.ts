import type { BaseItemDto } from '../../../api/jellyfin/models';
import { ask, operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import type { PlayQueue } from '../../../playback/playQueue';
import { requireAccount } from '../../../session/accountAtom';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';

const MIX_LENGTH = 100;

/** What can be done with an item while something plays. `isInQueue`: the menu belongs to its entry in the queue itself. */
export function listQueueActions(item: BaseItemDto, queue: PlayQueue | undefined, isInQueue = false): MenuAction[] {
  if (!queue || !item.id) return [];
  const { ids, currentIndex, enqueue, move, remove } = queue;
  const index = ids.indexOf(item.id);
  const isQueued = index >= 0;
  const isCurrent = index === currentIndex;
  const playNext: MenuAction = {
    text: () => texts.playNext,
    icon: 'playlist_add',
    run() {
      move(index, index < currentIndex ? currentIndex : currentIndex + 1); // what stood before it leaves a gap
      showMessage(texts.theSelectedItemWillBePlayed, { kind: 'success' });
    },
  };
  const actions: (MenuAction | false)[] = isInQueue
    ? [
        index > 0 && { text: () => texts.moveToTheBeginning, icon: 'skip_previous', run: () => move(index, 0) },
        isQueued && !isCurrent && { text: () => texts.removeFromQueue, icon: 'close', run: () => remove(index) },
        isQueued && !isCurrent && playNext,
        isQueued &&
          index < ids.length - 1 && {
            text: () => texts.moveToTheEnd,
            icon: 'skip_next',
            run: () => move(index, ids.length - 1),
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
    showMessage(texts.anErrorHappened, { kind: 'error' });
  }
}
