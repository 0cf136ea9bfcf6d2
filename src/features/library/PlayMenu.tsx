import { useAtomValue } from 'jotai';
import { texts } from '../../l10n';
import { playback } from '../../playback/playback';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import type { MenuAction } from '../../ui/controls/MenuAction';
import type { OpenLibrary } from './openLibrary';

/** Plays all that lies in the library. */
export function PlayMenu({ library: { libraryAtom, countAtom } }: { library: OpenLibrary }) {
  const library = useAtomValue(libraryAtom);
  const isCounted = useAtomValue(countAtom) !== undefined;
  if (!library || !isCounted || library.collectionType === 'playlists') return null;

  const play = async (shuffle: boolean) => {
    await playback.playItems({ items: [library], startIndex: 0, startPositionMs: 0, shuffle });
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
