import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, store } from '../core/host';
import { texts } from '../l10n';
import { pageEntriesAtom } from '../pages/createPageStack';
import type { Download, DownloadTrouble } from '../platform/Downloads';
import { readDownloadables } from '../playback/queue/readDownloadables';
import { showMessage } from '../ui/controls/showMessage';
import { describeTrouble } from './describeTrouble';

/** On a full disk a whole queue fails, one after the other: that is told once. */
const QUIET_MS = 10_000;

/** Says what keeps a download from going on, wherever in the app the user is. What passes by itself isn't told. */
export function tellTroubles(): void {
  let known = store.get(downloadNewsAtom);
  const metAtMs = new Map<DownloadTrouble, number>();
  store.sub(downloadNewsAtom, () => {
    const before = known;
    known = store.get(downloadNewsAtom);
    for (const download of known.values()) {
      const { itemId, trouble, isHidden } = download;
      const old = before.get(itemId);
      if (!trouble || isHidden || old === download || !needsUser(download) || (old && needsUser(old))) continue;
      const isTold = Date.now() - (metAtMs.get(trouble) ?? -QUIET_MS) < QUIET_MS;
      metAtMs.set(trouble, Date.now());
      if (!isTold && !isListShown()) void tell(download);
    }
  });
}

/** The page of downloads tells it in its place. */
const isListShown = () => store.get(pageEntriesAtom).at(-1)?.page?.name === 'downloads';

const needsUser = ({ status, trouble }: Download) =>
  status === 'failed' || (status === 'waiting' && trouble === 'signedOut');

async function tell(download: Download): Promise<void> {
  const { itemId } = download;
  const known = await readDownloadables([itemId]).catch(error => {
    appLogger.warning('A download has failed, and what it is called is unknown', error);
  });
  const name = known?.get(itemId)?.item.name ?? texts.download;
  showMessage(`${name} - ${describeTrouble(download)}`, { kind: 'error' });
}
