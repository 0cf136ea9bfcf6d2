import { useAtomValue } from 'jotai';
import { type MouseEvent, useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { openOverlay } from '../../ui/controls/openOverlay';
import { SettingRow } from '../../ui/rows/SettingRow';
import { useHelp } from '../notices';
import { runPlaybackTest } from './playbackTest';
import { SystemInfoDialog } from './SystemInfoDialog';
import { showAboutDialog } from './showAboutDialog';

/** So many presses of the two rows about the app and its server bring the tests, which few people ever need. */
const PRESSES_FOR_TESTS = 10;

export function AboutRows() {
  const { appVersion = '' } = useAtomValue(clientInfoAtom) ?? {};
  const openHelp = useHelp();
  const [presses, setPresses] = useState(0);
  const countAnd = (open: () => void) => (event: MouseEvent) => {
    setPresses(presses + 1);
    if (!isOnIcon(event)) open();
  };
  return (
    <>
      <SettingRow
        icon="dns"
        label={texts.systemInfo}
        onOpen={countAnd(() => void openOverlay(close => <SystemInfoDialog onClose={close} />))}
      />
      <SettingRow
        icon="info"
        label={texts.aboutQuorvin}
        value={appVersion}
        onOpen={countAnd(() => void showAboutDialog(appVersion))}
      />
      {openHelp && <SettingRow icon="help" label={texts.getHelpReportIssue} onOpen={openHelp} />}
      {presses >= PRESSES_FOR_TESTS && (
        <>
          <SettingRow icon="volume_up" label={texts.runAudioTests} onOpen={() => runPlaybackTest('audio')} />
          <SettingRow icon="play_circle" label={texts.runVideoTests} onOpen={() => runPlaybackTest('video')} />
        </>
      )}
    </>
  );
}

/** It stands before the words. A key has no place at all. */
const isOnIcon = ({ detail, clientX, currentTarget }: MouseEvent) =>
  detail > 0 && clientX < currentTarget.getBoundingClientRect().left;
