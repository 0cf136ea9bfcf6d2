import { SettingRow } from '../../ui/rows/SettingRow';
import { NOTIFICATION_LINKS, requestNotificationLink } from './requestNotificationLink';

/** Links for a server that shall send its news to the user's devices. */
export function NotificationLinkRows({ of }: { of: 'server' | 'requests' }) {
  const [toUser, toDevice] = [NOTIFICATION_LINKS[`${of}ToUser`], NOTIFICATION_LINKS[`${of}ToDevice`]];
  return (
    <>
      <SettingRow icon="devices" label={toUser.title()} onOpen={() => requestNotificationLink(toUser)} />
      <SettingRow icon="notifications" label={toDevice.title()} onOpen={() => requestNotificationLink(toDevice)} />
    </>
  );
}
