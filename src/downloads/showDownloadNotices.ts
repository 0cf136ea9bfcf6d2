import { appLogger } from '../core/appLogger';
import { clientInfoAtom } from '../core/ClientInfo';
import { appLinkAtom, downloadsAtom, store } from '../core/host';
import { closeNotice, offerNotices, showNotice } from '../core/notices';
import { texts } from '../l10n';
import { locationOf } from '../pages';
import type { Download } from '../platform/Downloads';
import { isFilmPlayingAtom } from '../playback/isFilmPlayingAtom';
import { readDownloadables } from '../playback/queue/readDownloadables';
import { formatClockSeconds } from '../ui/formatClockSeconds';
import { formatSpeed } from './formatSpeed';

/** However fast they come, nobody reads faster. */
const EVERY_MS = 5000;
/** One for what is on its way, and one for what has ended: each takes the place of the one before. */
const [COMING, ENDED] = ['download', 'endedDownload'];

/** Tells on the desktop how downloads go. While a film plays they go on in silence, and the news comes after it. */
export function showDownloadNotices(): void {
  if (store.get(clientInfoAtom)?.isTv) return;
  let known = store.get(downloadsAtom);
  let ended: Download | undefined;
  /** It has a notice. */
  let coming: Download | undefined;
  let isPlanned = false;
  const follow = () => {
    const before = known;
    known = store.get(downloadsAtom);
    for (const download of known.values()) {
      const old = before.get(download.itemId);
      const hasEnded = old && old.status !== download.status && /complete|failed/.test(download.status);
      if (hasEnded && ended?.status !== 'failed') ended = download;
    }
    if (!isPlanned) setTimeout(tell, EVERY_MS);
    isPlanned = true;
  };
  store.sub(downloadsAtom, follow);
  store.sub(isFilmPlayingAtom, follow);
  void closeNotice(COMING); // it may be from before the page was loaded anew
  follow();

  async function tell(): Promise<void> {
    isPlanned = false;
    if (store.get(isFilmPlayingAtom)) return;
    const [downloads, news] = [[...known.values()], ended];
    ended = undefined;
    const running = downloads.find(({ status }) => status === 'running');
    if (running || news) await offerNotices();
    if (running) {
      const isShown = await show(COMING, running, coming?.status === 'running');
      coming = isShown ? running : undefined;
    } else if (coming && !downloads.some(isNext)) {
      const left = known.get(coming.itemId);
      if (left?.status !== 'paused') await closeNotice(COMING);
      else if (coming.status !== 'paused') await show(COMING, left, true);
      coming = left?.status === 'paused' ? left : undefined;
    }
    if (news) await show(ENDED, news);
  }
}

const isNext = ({ status, trouble }: Download) => status === 'waiting' && !trouble;

async function show(id: string, download: Download, isRenewal = false): Promise<boolean> {
  const name = await readName(download.itemId);
  return showNotice({
    id,
    title: texts.downloadOf(name),
    text: describe(download, name),
    progress: download.status === 'running' ? download.progress : undefined,
    isRenewal,
    onPress: () => store.set(appLinkAtom, locationOf('downloads')),
  });
}

async function readName(itemId: string): Promise<string> {
  const known = await readDownloadables([itemId]).catch(error => {
    appLogger.warning('What a download is called is unknown', error);
  });
  return known?.get(itemId)?.item.name ?? '';
}

function describe({ status, progress, sizeBytes, bytesPerSecond = 0 }: Download, name: string): string {
  if (status === 'complete') return texts.downloadComplete;
  if (status === 'failed') return texts.downloadFailed;
  if (status === 'paused') return texts.downloadPaused;
  const percent = progress.toLocaleString(texts.localeName, { style: 'percent' });
  const secondsLeft = sizeBytes && bytesPerSecond && Math.ceil(((1 - progress) * sizeBytes) / bytesPerSecond);
  const time = secondsLeft ? formatClockSeconds(secondsLeft) : '--:--';
  return texts.downloadProgress(name, percent, formatSpeed(bytesPerSecond), time);
}
