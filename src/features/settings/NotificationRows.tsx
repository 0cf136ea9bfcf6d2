import { useAtom } from 'jotai';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { SettingRow } from '../../ui/rows/SettingRow';

export function NotificationRows() {
  const [{ systemNotices }, choose] = useAtom(clientSettingsAtom);
  return (
    <SettingRow
      icon="desktop_windows"
      label={texts.noticesOutsideApp}
      description={texts.noticesOutsideAppExplained}
      isOn={systemNotices ?? false}
      onTurn={isOn => choose({ systemNotices: isOn })}
    />
  );
}
