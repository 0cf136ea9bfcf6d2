import { describeTrouble } from '../../downloads/describeTrouble';
import { formatSpeed } from '../../downloads/formatSpeed';
import { texts } from '../../l10n';
import type { Download } from '../../platform/Downloads';
import { formatTimeLeft } from './formatTimeLeft';

/** What happens to a download that is on its way, in a line. */
export function describeProgress(download: Download, sizeBytes = download.sizeBytes): string {
  const { status, progress, bytesPerSecond } = download;
  const why = describeTrouble(download);
  switch (status) {
    case 'running': {
      const isEndKnown = sizeBytes && bytesPerSecond;
      const left = isEndKnown && formatTimeLeft(((1 - progress) * sizeBytes) / bytesPerSecond);
      return [why, formatSpeed(bytesPerSecond), left].filter(Boolean).join(' - ') || texts.waiting;
    }
    case 'paused':
      return texts.paused;
    case 'failed':
      return why ?? texts.downloadFailed;
    default:
      return why ?? texts.waiting;
  }
}
