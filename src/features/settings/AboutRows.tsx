import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { useHelp } from '../../core/useHelp';
import { texts } from '../../l10n';
import { openOverlay } from '../../ui/controls/openOverlay';
import { SettingRow } from '../../ui/rows/SettingRow';
import { SystemInfoDialog } from './SystemInfoDialog';
import { showAboutDialog } from './showAboutDialog';

export function AboutRows() {
  const { appVersion = '' } = useAtomValue(clientInfoAtom) ?? {};
  const openHelp = useHelp();
  return (
    <>
      <SettingRow
        icon="dns"
        label={texts.systemInfo}
        onOpen={() => {
          const remove = openOverlay(<SystemInfoDialog onClose={() => remove()} />);
        }}
      />
      <SettingRow
        icon="info"
        label={texts.aboutQuorvin}
        value={appVersion}
        onOpen={() => void showAboutDialog(appVersion)}
      />
      {openHelp && <SettingRow icon="help" label={texts.getHelpReportIssue} onOpen={openHelp} />}
    </>
  );
}
