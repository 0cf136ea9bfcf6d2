import type { UserItemDataDto } from '../../../../api/jellyfin/models';
import { store } from '../../../../core/host';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import type { MenuEntry } from '../../../../ui/controls/MenuAction';
import type { PageStack } from '../../../../ui/PageStack';
import {
  canBeMarkedPlayed,
  favouriteAction,
  listDownloadActions,
  listMixActions,
  listServerActions,
  moveNextAction,
  playedAction,
} from '../../../items';

/** What can be done with an entry of the queue. */
export function listEntryActions(entry: QueueEntry, userData: UserItemDataDto, pages: PageStack): MenuEntry[] {
  const { queue, currentItemIndex = -1 } = store.get(playback.stateAtom);
  const index = queue.indexOf(entry);
  if (index < 0) return []; // it has gone meanwhile
  const isCurrent = index === currentItemIndex;
  const move = (to: number) => () => playback.moveEntry(index, to);
  const { item } = entry;
  return [
    {
      text: () => texts.playFromTheBeginning,
      icon: 'play_arrow',
      isAvailable: () => !!userData.playbackPositionTicks,
      run: () => void playback.playAt(index),
    },
    { ...moveNextAction(index, currentItemIndex), isAvailable: () => !isCurrent && index !== currentItemIndex + 1 },
    { text: () => texts.moveToTheBeginning, icon: 'skip_previous', isAvailable: () => index > 0, run: move(0) },
    {
      text: () => texts.moveToTheEnd,
      icon: 'skip_next',
      isAvailable: () => index < queue.length - 1,
      run: move(queue.length - 1),
    },
    {
      text: () => texts.removeFromQueue,
      icon: 'playlist_remove',
      isAvailable: () => !isCurrent,
      run: () => playback.removeEntry(index),
    },
    ...(item
      ? ([
          ...listMixActions(item),
          'line',
          favouriteAction(item, userData),
          ...(canBeMarkedPlayed(item) ? [playedAction(item, userData)] : []),
          ...listDownloadActions(item),
          'line',
          ...listServerActions(item, pages),
        ] as const)
      : []),
  ];
}
