import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { SettingRow } from '../../ui/rows/SettingRow';

/** What only administrators see. */
export const AdministrationRows = () => (
  <SettingRow
    icon="devices"
    label={texts.devices}
    description={texts.seeAndManageTheDevicesConnected}
    to={locationOf('settingsDevices')}
  />
);
