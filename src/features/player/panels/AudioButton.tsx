import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { Menu } from '../../../ui/controls/Menu';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { useTracks } from './useTracks';

/** The sounds of what plays. Without any it isn't there. */
export function AudioButton() {
  const tracks = useTracks('audio');
  if (tracks.length === 0) return null;
  const actions = tracks.map(
    ({ index, name, isChosen }): MenuAction => ({
      text: () => name,
      isChosen: () => isChosen,
      run: () => playback.selectStream('audio', index),
    }),
  );
  return (
    <Menu label={texts.audio} actions={actions}>
      {opener => <IconButton icon="graphic_eq" label={texts.audio} {...opener} />}
    </Menu>
  );
}
