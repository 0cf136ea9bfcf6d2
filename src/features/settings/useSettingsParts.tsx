import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { requestsAtom } from '../../session/requests/requestsAtom';
import { currentUserAtom } from '../../session/session';
import type { SettingsPart } from '../../ui/rows/SettingsList';
import { AboutRows } from './AboutRows';
import { AdministrationRows } from './AdministrationRows';
import { CacheRows } from './CacheRows';
import { GeneralRows } from './GeneralRows';
import { LinkedRows } from './LinkedRows';
import { NotificationLinkRows } from './NotificationLinkRows';
import { NotificationRows } from './NotificationRows';
import { PluginRows } from './PluginRows';

/** What this user can set on this device. */
export function useSettingsParts(): SettingsPart[] {
  const { isTv, backendAddress } = useAtomValue(clientInfoAtom) ?? {};
  const canCopyLinks = !isTv && backendAddress !== undefined;
  const canRequest = useAtomValue(requestsAtom)?.user !== undefined;
  const isAdministrator = useAtomValue(currentUserAtom)?.isAdministrator;
  return [
    { title: texts.general, icon: 'tune', rows: <GeneralRows /> },
    ...when(!isTv, {
      title: texts.notifications,
      icon: 'notifications',
      rows: (
        <>
          <NotificationRows />
          {canCopyLinks && <NotificationLinkRows of="server" />}
        </>
      ),
      tour: canCopyLinks ? 'notificationLinks' : undefined,
    }),
    { title: texts.plugins, icon: 'fast_forward', rows: <PluginRows /> },
    {
      title: texts.linkedServices,
      icon: 'link',
      rows: <LinkedRows canCopyLinks={canCopyLinks} />,
      tour: 'linkedServices',
    },
    ...when(canCopyLinks && canRequest, {
      title: texts.jellyseerrSettings,
      icon: 'notifications',
      rows: <NotificationLinkRows of="requests" />,
    }),
    ...when(isAdministrator, { title: texts.admin, icon: 'devices', rows: <AdministrationRows /> }),
    { title: texts.about, icon: 'info', rows: <AboutRows /> },
    { title: texts.cache, icon: 'hard_drive', rows: <CacheRows /> },
  ];
}

const when = (isThere: boolean | undefined, part: SettingsPart): SettingsPart[] => (isThere ? [part] : []);
