import { ask } from '../../api/ask';
import { backendOperations } from '../../api/backend/backendOperations';
import type { JellyseerrGenerateDeviceLinkPost200Response } from '../../api/backend/models';
import type { ApiClient } from '../../api/http/createApiClient';
import { messageOf } from '../../api/http/messageOf';
import { statusOf } from '../../api/http/statusOf';
import { appLogger } from '../../core/appLogger';
import { clientSettingsAtom } from '../../core/clientSettings';
import { describeFailure } from '../../core/describeFailure';
import { store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { preferencesAtom } from '../../core/Preferences';
import { texts } from '../../l10n';
import { requireAccount } from '../../session/accountAtom';
import { confirm } from '../../ui/controls/confirm';
import { runWithLoadingDialog } from '../../ui/controls/runWithLoadingDialog';
import { showErrorAlert } from '../../ui/controls/showAlert';
import { showInfo } from '../../ui/controls/showInfo';
import { showMessage } from '../../ui/controls/showMessage';
import { meetBackend, pushTokenAtom, registerDevice } from '../push';
import { LearnMoreLink } from './LearnMoreLink';

interface NotificationLink {
  /** The preference that keeps it, for each user. */
  key: string;
  title(): string;
  explanation(): string;
  waiting(): string;
  ask(backend: ApiClient, deviceId: string): Promise<JellyseerrGenerateDeviceLinkPost200Response | undefined>;
  /** What the user hears when the backend refuses, and when it can't be asked. */
  refusal(reason: string): string;
  failure(reason: string): string;
}

/** Addresses that a server calls to send its news to this device, or to all that the user has. */
export const NOTIFICATION_LINKS = {
  serverToUser: {
    key: 'jellyfinUserNotificationUrl',
    title: () => texts.notifyAllDevices,
    explanation: () => texts.notificationUrlForAllDevices('Jellyfin'),
    waiting: () => texts.gettingNotificationUrl,
    ask: backend => ask(backend, backendOperations.getServerLinkToUser),
    refusal: reason => texts.errorGeneratingNotificationUrl(reason),
    failure: reason => texts.couldNotGenerateNotificationUrl(reason),
  },
  serverToDevice: {
    key: 'jellyfinDeviceNotificationUrl',
    title: () => texts.notifyThisDevice,
    explanation: () => texts.notificationUrlForThisDevice('Jellyfin'),
    waiting: () => texts.generatingNotificationUrl,
    ask: (backend, deviceId) => ask(backend, backendOperations.getServerLinkToDevice, { body: { deviceId } }),
    refusal: () => texts.couldNotGetNotificationLink,
    failure: () => texts.couldNotGetNotificationLink,
  },
  requestsToUser: {
    key: 'jellyseerrNotificationUrl',
    title: () => texts.notifyAllDevices,
    explanation: () => texts.notificationUrlForAllDevices('jellyseerr'),
    waiting: () => texts.generatingNotificationLink,
    ask: backend => ask(backend, backendOperations.getRequestsLinkToUser),
    refusal: () => texts.tryNotificationLinkLater,
    failure: reason => texts.couldNotGenerateNotificationLink(reason),
  },
  requestsToDevice: {
    key: 'jellyseerrDeviceNotificationUrl',
    title: () => texts.notifyThisDevice,
    explanation: () => texts.notificationUrlForThisDevice('jellyseerr'),
    waiting: () => texts.gettingNotificationUrl,
    ask: (backend, deviceId) => ask(backend, backendOperations.getRequestsLinkToDevice, { body: { deviceId } }),
    refusal: () => texts.tryNotificationLinkLater,
    failure: () => texts.tryNotificationLinkLater,
  },
} satisfies Record<string, NotificationLink>;

/** Copies the link, which the user enters at their server. It is made once. */
export async function requestNotificationLink(link: NotificationLink): Promise<void> {
  const isWanted = await confirm({
    title: link.title(),
    message: (
      <>
        {link.explanation()} <LearnMoreLink address={MAKER.noticesHelpPage} />
      </>
    ),
    confirmText: texts.copyUrl,
    cancelText: texts.noThanks,
  });
  if (!isWanted) return;
  const { userId, deviceId } = requireAccount();
  const preferences = await store.get(preferencesAtom);
  const key = `${link.key}_${userId}`;
  const known = preferences.read(key);
  if (!known && !(await isAllowed())) return showInfo(texts.notificationPermissionRequired);
  try {
    const address = known ? String(known) : await makeLink(link, deviceId);
    if (!address) return showErrorAlert(link.refusal(texts.unknownError));
    if (!known) await preferences.store(key, address).catch(() => {}); // the host tells of a full disk
    await copy(address);
  } catch (error) {
    appLogger.error('There is no link for notifications', error);
    await showErrorAlert(describe(link, error));
  }
}

async function makeLink(link: NotificationLink, deviceId: string): Promise<string | undefined> {
  await runWithLoadingDialog(introduceDevice);
  const getLink = async () => link.ask((await meetBackend()).backend, deviceId);
  return (await runWithLoadingDialog(getLink, { message: link.waiting() }))?.link;
}

/** Whoever wants news on this device allows its notices with that, unless they have refused them before. */
async function isAllowed(): Promise<boolean> {
  const { systemNotices } = store.get(clientSettingsAtom);
  if (systemNotices === undefined) await store.set(clientSettingsAtom, { systemNotices: true });
  return systemNotices !== false;
}

async function introduceDevice(): Promise<void> {
  const token = store.get(pushTokenAtom);
  if (!token) return;
  await registerDevice(token).catch(error => appLogger.warning('The backend does not know this device', error));
}

async function copy(address: string): Promise<void> {
  await navigator.clipboard.writeText(address);
  showMessage(texts.notificationUrlCopied, { shownForMs: 4000 });
}

function describe(link: NotificationLink, error: unknown): string {
  if (!statusOf(error)) return link.failure(describeFailure(error, texts.unknownError));
  return link.refusal(messageOf(error) ?? texts.unknownError);
}
