import { atom, useAtomValue } from 'jotai';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { IconButton } from '../../../../ui/controls/IconButton';
import { Menu } from '../../../../ui/controls/Menu';
import { listChoices } from './createSetting';
import { speedSetting } from './speedSetting';

/** The player may not be able to follow the wish. */
const realSpeedAtom = atom(get => get(playback.timesAtom).speed);

export function SpeedButton() {
  const speed = useAtomValue(realSpeedAtom);
  return (
    <Menu label={texts.playbackRate} actions={listChoices(speedSetting(speed))}>
      {opener => <IconButton icon="speed" label={texts.playbackRate} {...opener} />}
    </Menu>
  );
}
