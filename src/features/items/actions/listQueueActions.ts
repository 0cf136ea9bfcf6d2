import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { currentEntryOf } from '../../../playback/PlaybackState';
import type { ChosenStreams } from '../../../playback/PlayItemsIntent';
import { playback } from '../../../playback/playback';
import { isBook } from '../../../playback/targets/createBookReader';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';
import { addInstantMix, addToQueue, playNext } from './addToQueue';

const MIX_LENGTH = 100;

/** What can be done with an item while something plays. */
export function listQueueActions(item: BaseItemDto, chosen?: ChosenStreams): MenuAction[] {
  const state = store.get(playback.stateAtom);
  if (!currentEntryOf(state)?.item || !item.id || isBook(item)) return []; // a book would open amid the music
  const { queue, currentItemIndex = 0 } = state;
  const index = queue.findIndex(entry => entry.item?.id === item.id);
  const isQueued = index >= 0;
  const actions: (MenuAction | false)[] = [
    isQueued && index !== currentItemIndex && moveNextAction(index, currentItemIndex),
    !isQueued && { text: () => texts.playNext, icon: 'playlist_add', run: () => playNext(item, chosen) },
    !isQueued && { text: () => texts.addToQueue, icon: 'queue_music', run: () => addToQueue(item, chosen) },
    ...listMixActions(item),
  ];
  return actions.filter(action => action !== false);
}

/** Brings an entry of the queue right behind the current one. */
export const moveNextAction = (index: number, current: number): MenuAction => ({
  text: () => texts.playNext,
  icon: 'playlist_add',
  run() {
    playback.moveEntry(index, index < current ? current : current + 1); // what stood before it leaves a gap
    showMessage(texts.theSelectedItemWillBePlayed, { kind: 'success' });
  },
});

/** None for what has no songs. */
export function listMixActions({ id, type = 'unknownDefaultOpenApi' }: BaseItemDto): MenuAction[] {
  if (!id || !['audio', 'musicAlbum', 'musicArtist', 'musicGenre'].includes(type)) return [];
  return [{ text: () => texts.instantMix, icon: 'graphic_eq', run: () => addInstantMix(id, MIX_LENGTH) }];
}
