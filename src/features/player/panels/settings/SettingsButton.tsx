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
import { audioOutputSetting } from './audioOutputSetting';
import { createSetting } from './createSetting';
import { fitSetting } from './fitSetting';
import { qualitySetting } from './qualitySetting';
import { speedSetting } from './speedSetting';
import { toneMappingSetting } from './toneMappingSetting';

/** How the film comes, looks and sounds here. Elsewhere others decide on that. */
export function SettingsButton() {
  const isHere = useAtomValue(playback.playerTypeAtom) === 'engine';
  const { videoDisplayMode, playbackRate } = useAtomValue(playback.stateAtom);
  const { source, protocol } = useAtomValue(playback.streamAtom) ?? {};
  const comesFromServer = useAtomValue(serverStateAtom) !== 'unreachable' && protocol !== 'file';
  const devices = useAtomValue(playback.audioDevicesAtom);
  const device = useAtomValue(playback.audioDeviceAtom);
  const toneMapping = useAtomValue(playback.toneMappingAtom);
  const [isChanging, setChanging] = useState(false);
  if (!isHere) return null;

  /** The film may take a while to come in another way. */
  const change = async (work: Promise<void>, failure: string) => {
    setChanging(true);
    try {
      await work;
    } catch (error) {
      appLogger.error('The player stays as it was', error);
      showMessage(failure, { kind: 'error' });
    } finally {
      setChanging(false);
    }
  };
  const [film] = streamsOfType(source?.mediaStreams, 'video');
  const hasSound = streamsOfType(source?.mediaStreams, 'audio').length > 0;
  const settings = [
    film && comesFromServer && createSetting(qualitySetting(film, change)),
    hasSound && devices.length > 0 && createSetting(audioOutputSetting(devices, device, change)),
    createSetting(fitSetting(videoDisplayMode)),
    createSetting(speedSetting(playbackRate)),
    createSetting(toneMappingSetting(toneMapping)),
  ];
  return (
    <Menu label={texts.settings} actions={settings.filter(setting => setting !== undefined && setting !== false)}>
      {opener => <IconButton icon="settings" label={texts.settings} isBusy={isChanging} {...opener} />}
    </Menu>
  );
}
