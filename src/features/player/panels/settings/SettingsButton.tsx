import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { streamsOfType } from '../../../../api/jellyfin/streams';
import { appLogger } from '../../../../core/appLogger';
import { texts } from '../../../../l10n';
import { playback } from '../../../../playback/playback';
import { serverStateAtom } from '../../../../session/session';
import { IconButton } from '../../../../ui/controls/IconButton';
import { Menu } from '../../../../ui/controls/Menu';
import { showMessage } from '../../../../ui/controls/showMessage';
import { createSetting } from './createChoices';
import { fitSetting } from './fitSetting';
import { qualitySetting } from './qualitySetting';
import { speedSetting } from './speedSetting';

/** How the film comes and looks. */
export function SettingsButton() {
  const { videoDisplayMode, playbackRate } = useAtomValue(playback.stateAtom);
  const [film] = streamsOfType(useAtomValue(playback.streamAtom)?.source?.mediaStreams, 'video');
  const isServerThere = useAtomValue(serverStateAtom) !== 'unreachable';
  const [isChanging, setChanging] = useState(false);
  const changeQuality = async (limit: number | undefined) => {
    setChanging(true);
    try {
      await playback.changeStreamQuality(limit);
    } catch (error) {
      appLogger.error('The quality could not be changed', error);
      showMessage(texts.couldNotChangeQuality, { kind: 'error' });
    } finally {
      setChanging(false);
    }
  };
  const settings = [
    film && isServerThere && createSetting(qualitySetting(film, changeQuality)),
    createSetting(fitSetting(videoDisplayMode)),
    createSetting(speedSetting(playbackRate)),
  ];
  return (
    <Menu label={texts.settings} actions={settings.filter(setting => setting !== undefined && setting !== false)}>
      {opener => <IconButton icon="settings" label={texts.settings} isBusy={isChanging} {...opener} />}
    </Menu>
  );
}
