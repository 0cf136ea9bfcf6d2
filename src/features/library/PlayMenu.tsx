import { useAtomValue } from 'jotai';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { texts } from '../../l10n';
import { playback } from '../../playback/playback';
import { expandEach } from '../../playback/queue/expandItem';
import { requireAccount } from '../../session/accountAtom';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import type { MenuAction } from '../../ui/controls/MenuAction';
import { showMessage } from '../../ui/controls/showMessage';
import type { OpenLibrary } from './openLibrary';
import { useHoldsMedia } from './useHoldsMedia';

/** Plays all that lies in the library. Nothing, where that would be books or photos. */
export function PlayMenu({ library: { libraryAtom, countAtom, listFirst } }: { library: OpenLibrary }) {
  const library = useAtomValue(libraryAtom);
  const count = useAtomValue(countAtom);
  const holdsMedia = useHoldsMedia(library);
  if (!library || !count || !holdsMedia || library.collectionType === 'playlists') return null;

  const play = async (shuffle: boolean) => {
    try {
      // A genre runs through all libraries, and its page shows a part of it.
      const items = library.type === 'genre' ? await expandEach(requireAccount(), await listFirst()) : [library];
      await playback.playItems({ items, startIndex: 0, startPositionMs: 0, shuffle });
    } catch (error) {
      appLogger.error(`The titles of ${library.id} could not be listed`, error);
      showMessage(describeFailure(error), { kind: 'error' });
    }
  };
  const actions: MenuAction[] = [
    { text: () => texts.play, icon: 'play_arrow', run: () => play(false) },
    {
      text: () => texts.shuffle,
      icon: 'shuffle',
      isAvailable: () => library.type === 'collectionFolder',
      run: () => play(true),
    },
  ];
  return (
    <Menu label={texts.play} actions={actions}>
      {opener => <IconButton icon="play_circle" label={texts.play} {...opener} />}
    </Menu>
  );
}
