import { atom } from 'jotai';
import type { SystemNotice } from '../platform/Notices';
import { appLogger } from './appLogger';
import { clientSettingsAtom } from './clientSettings';
import { host, noticeAnswers, store } from './host';

/** The user is being asked, in a line beside the page. */
export const isOfferingNoticesAtom = atom(false);

interface Notice extends SystemNotice {
  /** The app's window is in front by then. */
  onPress?(): void;
}

/** Shows it on the desktop, outside the app's window. False where the user doesn't want that, or the desktop can't. */
export async function showNotice({ onPress, ...notice }: Notice): Promise<boolean> {
  try {
    if (!store.get(clientSettingsAtom).systemNotices) {
      await closeNotice(notice.id); // it may be from before
      return false;
    }
    if (onPress) noticeAnswers.set(notice.id, onPress);
    await host.showNotice(notice);
    return true;
  } catch (error) {
    appLogger.warning('The desktop shows no notice', error);
    return false;
  }
}

export async function closeNotice(id: string): Promise<void> {
  await host.closeNotice(id).catch(error => appLogger.warning('A notice stays on the desktop', error));
}

/** Asks whether notices are welcome. Whoever has answered once isn't asked again, and changes it in the settings. */
export async function offerNotices(): Promise<void> {
  if (store.get(clientSettingsAtom).systemNotices !== undefined) return;
  if (await host.hasNotices()) store.set(isOfferingNoticesAtom, true);
}
