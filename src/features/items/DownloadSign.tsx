import type { BaseItemDto } from '../../api/jellyfin/models';
import { useDownload } from '../../downloads/useDownload';
import { texts } from '../../l10n';
import { Icon } from '../../ui/Icon';
import { DownloadRing } from './DownloadRing';
import styles from './DownloadSign.module.css';

/** At the end of a row: that it plays without the server, or how much of it is here. */
export function DownloadSign({ item: { id, name } }: { item: BaseItemDto }) {
  const download = useDownload(id);
  if (!download) return null;
  if (download.status !== 'complete') return <DownloadRing {...{ download, name }} />;
  return (
    <span title={texts.availableOffline} className={styles.sign}>
      <Icon name="download_done" label={texts.availableOffline} />
    </span>
  );
}
