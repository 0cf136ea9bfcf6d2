/*
 * Offers one switch for notices outside the app, backed by the client settings. Where the host
 * can't show notices, the switch is disabled and looks off, but the stored choice is left as it
 * was.
 */
import { useAtom } from 'jotai';
import { useEffect, useState } from 'react';
import { clientSettingsAtom } from '../../core/clientSettings';
import { host } from '../../core/host';
import { texts } from '../../l10n';
import { SettingRow } from '../../ui/rows/SettingRow';

export function NotificationRows() {
  const [{ systemNotices = false }, choose] = useAtom(clientSettingsAtom);
  // Starts as true and stays so when the host fails to answer: only a clear no disables the row.
  const [canBeShown, setCanBeShown] = useState(true);
  useEffect(() => void host.hasNotices().then(setCanBeShown, () => {}), []); // the connection comes back
  return (
    <SettingRow
      icon="desktop_windows"
      label={texts.noticesOutsideApp}
      description={canBeShown ? texts.noticesOutsideAppExplained : texts.desktopHasNoNotices}
      isDisabled={!canBeShown}
      isOn={systemNotices && canBeShown}
      onTurn={isOn => choose({ systemNotices: isOn })}
    />
  );
}
