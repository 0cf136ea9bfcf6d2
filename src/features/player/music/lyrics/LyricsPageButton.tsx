import { useSetAtom } from 'jotai';
import { texts } from '../../../../l10n';
import { locationOf } from '../../../../pages';
import { IconButton } from '../../../../ui/controls/IconButton';
import { usePageStack } from '../../../../ui/PageStack';
import { largeMusicPlayerVisibilityAtom } from '../largeMusicPlayerVisibilityAtom';

/** Gives the lyrics a page of their own, with the small player below it. */
export function LyricsPageButton() {
  const pages = usePageStack();
  const setPlayerLarge = useSetAtom(largeMusicPlayerVisibilityAtom);
  const open = () => {
    pages.navigateToRoute(locationOf('musicLyrics'));
    setPlayerLarge(false);
  };
  return <IconButton icon="open_in_full" label={texts.maximize} onClick={open} />;
}
