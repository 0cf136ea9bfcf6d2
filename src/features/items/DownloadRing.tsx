import { texts } from '../../l10n';
import type { Download } from '../../platform/Downloads';
import { ProgressRing } from '../../ui/controls/ProgressRing';

/** At 0 a ring would turn, but a download may have to wait for long. */
const LEAST_PERCENT = 0.1;

interface DownloadRingProps {
  download: Pick<Download, 'progress'>;
  name?: string;
  className?: string;
}

/** How much of a download is here. */
export const DownloadRing = ({ download, name = '', className }: DownloadRingProps) => (
  <ProgressRing
    percent={Math.max(download.progress * 100, LEAST_PERCENT)}
    label={texts.downloadingItem(name)}
    className={className}
  />
);
