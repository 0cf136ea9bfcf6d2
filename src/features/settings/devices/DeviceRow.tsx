/*
 * Shows one device as a row with its name, app, users and last activity. It holds no state: ticks
 * and renaming are reported to the page, and opening the row does the same as its edit button. The
 * icon is chosen by the device's own name, so a custom name doesn't change it.
 */
import { formatRelativeTime, texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { MediaRow } from '../../../ui/rows/MediaRow';
import type { Device } from './askDevices';
import styles from './DevicesPage.module.css';
import { deviceIconFor } from './deviceIconFor';

interface DeviceRowProps {
  device: Device;
  isFirst: boolean;
  /** The one that shows it: whoever deleted that would sign themselves out. */
  isOwn: boolean;
  isTicked: boolean;
  onTick(isTicked: boolean): void;
  onRename(): unknown;
}

export function DeviceRow({ device, isFirst, isOwn, isTicked, onTick, onRename }: DeviceRowProps) {
  const { id, name = '', customName, appName, appVersion, userNames, dateLastActivity } = device;
  // Missing parts are dropped before joining: "Web" with "1.2" gives "Web 1.2", and without a
  // version just "Web", with no space left over.
  const app = [appName, appVersion].filter(Boolean).join(' ');
  return (
    <MediaRow
      id={id}
      data-first={isFirst || undefined}
      title={customName || name}
      subtitle={[app, userNames.join(', ')].filter(Boolean).join(' - ')}
      icon={deviceIconFor(name) ?? 'devices'}
      shape="round"
      isTicked={isTicked}
      onTick={isOwn ? undefined : onTick}
      onOpen={onRename}
    >
      <span className={styles.when}>
        {isOwn ? texts.thisDevice : dateLastActivity && formatRelativeTime(new Date(dateLastActivity))}
      </span>
      <IconButton icon="edit" label={texts.editCustomDisplayName} onClick={onRename} />
    </MediaRow>
  );
}
