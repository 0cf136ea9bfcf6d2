import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';
import { addInstantMix, addToQueue, playNext } from './addToQueue';

const MIX_LENGTH = 100;

/** What can be done with an item while something plays. `isInQueue`: the menu belongs to its entry in the queue itself. */
export function listQueueActions(item: BaseItemDto, isInQueue = false): MenuAction[] {
  const state = store.get(playback.stateAtom);
  if (!currentEntryOf(state)?.item || !item.id) return [];
  const { queue, currentItemIndex = 0 } = state;
  const { moveEntry: move, removeEntry: remove } = playback;
  const index = queue.findIndex(entry => entry.item?.id === item.id);
  const isQueued = index >= 0;
  const isCurrent = index === currentItemIndex;
  const moveBehindCurrent: MenuAction = {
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
        isQueued && !isCurrent && moveBehindCurrent,
        isQueued &&
          index < queue.length - 1 && {
            text: () => texts.moveToTheEnd,
            icon: 'skip_next',
            run: () => move(index, queue.length - 1),
          },
      ]
    : [
        isQueued && !isCurrent && moveBehindCurrent,
        !isQueued && { text: () => texts.playNext, icon: 'playlist_add', run: () => playNext(item) },
        !isQueued && { text: () => texts.addToQueue, icon: 'queue_music', run: () => addToQueue(item) },
        isAudioKind(item) && {
          text: () => texts.instantMix,
          icon: 'graphic_eq',
          run: () => addInstantMix(item.id!, MIX_LENGTH),
        },
      ];
  return actions.filter(action => action !== false);
}

const isAudioKind = ({ type = 'unknownDefaultOpenApi' }: BaseItemDto) =>
  ['audio', 'musicAlbum', 'musicArtist', 'musicGenre'].includes(type);
