import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { texts } from '../../l10n';
import { requestsAtom } from '../../session/requests/requestsAtom';
import { currentUserAtom } from '../../session/session';
import { PageHeading } from '../../ui/cards';
import { SettingsList, type SettingsPart } from '../../ui/rows/SettingsList';
import { useTour } from '../../ui/tour/useTour';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { usePageTitle } from '../../ui/usePageTitle';
import { AboutRows } from './AboutRows';
import { AdministrationRows } from './AdministrationRows';
import { CacheRows } from './CacheRows';
import { GeneralRows } from './GeneralRows';
import { LinkedRows } from './LinkedRows';
import { listTourStops } from './listTourStops';
import { NotificationLinkRows } from './NotificationLinkRows';
import { NotificationRows } from './NotificationRows';
import { PluginRows } from './PluginRows';

/** All that can be chosen. What is chosen holds at once. */
export function SettingsPage() {
  usePageTitle(texts.settings);
  usePageBackdrop(undefined);
  useTour('keySettingsPageOnboarded', true, listTourStops);
  const { isTv, backendAddress } = useAtomValue(clientInfoAtom) ?? {};
  const canCopyLinks = !isTv && backendAddress !== undefined;
  const canRequest = useAtomValue(requestsAtom)?.user !== undefined;
  const isAdministrator = useAtomValue(currentUserAtom)?.isAdministrator;
  return (
    <>
      <PageHeading title={texts.settings} />
      <SettingsList
        label={texts.settings}
        parts={[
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
          { title: texts.linkedServices, icon: 'link', rows: <LinkedRows />, tour: 'linkedServices' },
          ...when(canCopyLinks && canRequest, {
            title: texts.jellyseerrSettings,
            icon: 'notifications',
            rows: <NotificationLinkRows of="requests" />,
          }),
          ...when(isAdministrator, { title: texts.admin, icon: 'devices', rows: <AdministrationRows /> }),
          { title: texts.about, icon: 'info', rows: <AboutRows /> },
          { title: texts.cache, icon: 'hard_drive', rows: <CacheRows /> },
        ]}
      />
    </>
  );
}

const when = (isThere: boolean | undefined, part: SettingsPart): SettingsPart[] => (isThere ? [part] : []);
