import type { BaseItemDto } from '../../api/jellyfin/models';
import { useJoinedDownload } from '../../downloads/useDownload';
import { IconButton } from '../../ui/controls/IconButton';
import { listDownloadActions } from './actions/listDownloadActions';
import { DownloadRing } from './DownloadRing';
import styles from './ItemMenuButton.module.css';
import { useDownloadFiles } from './useDownloadFiles';

/** Brings an item to this device. On the way it pauses, and a ring around it tells how far that is. */
export function DownloadButton({ item }: { item: BaseItemDto }) {
  const files = useDownloadFiles(item);
  const download = useJoinedDownload(files);
  const [action] = listDownloadActions(item, files);
  if (!action) return null;
  const isHere = download?.status === 'complete';
  return (
    <span className={styles.place}>
      <IconButton
        icon={isHere ? 'download_done' : action.icon}
        mark="downloaded"
        isOn={isHere}
        label={action.text()}
        onClick={action.run}
      />
      {download && !isHere && <DownloadRing download={download} name={item.name} className={styles.progress} />}
    </span>
  );
}
