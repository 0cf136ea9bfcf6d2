import { memo } from 'react';
import { host } from '../../core/host';
import { act } from '../../downloads/act';
import { useDownload } from '../../downloads/useDownload';
import { texts } from '../../l10n';
import type { Download } from '../../platform/Downloads';
import { IconButton } from '../../ui/controls/IconButton';
import type { MenuAction } from '../../ui/controls/MenuAction';
import { MediaRow } from '../../ui/rows/MediaRow';
import { iconOf, listDownloadChanges } from '../items';
import styles from './DownloadsPage.module.css';
import { describeProgress } from './describeProgress';
import type { DownloadGroup, StoredItem } from './groupDownloads';
import { openDownload } from './openDownload';
import { pictureOfDownload } from './pictureOfDownload';

interface ComingRowProps {
  stored: StoredItem;
  /** Its series or album, where more of it is on its way. */
  group?: DownloadGroup;
  /** The page opens with the focus here. */
  isFirst?: boolean;
}

/** A download that isn't there yet: how fast it comes, what stands in its way, and what can be done about it. */
export const ComingRow = memo(({ stored, group, isFirst }: ComingRowProps) => {
  const { item } = stored;
  const { id = '', name = '', type, mediaSources } = item;
  const download = useDownload(id);
  if (!download) return null;
  const { status, trouble, progress } = download;
  const words = describeProgress(download, download.sizeBytes ?? mediaSources?.[0]?.size);
  const changes = listDownloadChanges(download, [id]);
  const hasBegun = progress > 0 || status === 'running';
  return (
    <MediaRow
      id={id}
      title={name}
      subtitle={[words, !trouble && status !== 'running' && placeOf(stored)].filter(Boolean).join(' - ')}
      problem={status === 'failed' ? words : undefined}
      picture={pictureOfDownload(stored, type === 'episode' ? 'primary' : 'thumb')}
      icon={iconOf(type)}
      shape="thumb"
      progress={hasBegun && status !== 'failed' ? progress * 100 : undefined}
      isPaused={status !== 'running'}
      className={trouble ? styles.troubled : styles.coming}
      onOpen={() => openDownload(stored)}
      listMenu={() => [...changes, ...(group ? [cancelAllAction(group)] : [])]}
      data-first={isFirst || undefined}
    >
      {changes
        .filter(change => isButton(change, download))
        .map(({ text, icon, run }) => (
          <IconButton key={icon} icon={icon} label={text()} onClick={run} />
        ))}
    </MediaRow>
  );
});

/** What hasn't begun is paused only by its menu: a long queue would be full of buttons. */
const isButton = ({ icon }: MenuAction, { status, progress }: Download) =>
  status === 'running' || progress > 0 || icon !== 'pause';

const cancelAllAction = ({ head, members }: DownloadGroup): MenuAction => ({
  text: () => texts.cancelAllOf(head.name ?? ''),
  icon: 'close',
  run: () => act(Promise.all(members.map(({ item }) => host.deleteDownload(item.id ?? '')))),
});

/** Where an episode or a song belongs. */
function placeOf({ item }: StoredItem): string {
  const { type, seriesName, album, indexNumber = 0, parentIndexNumber = 0 } = item;
  if (type !== 'episode') return album ?? '';
  return [seriesName, texts.seasonEpisodeShort(indexNumber, parentIndexNumber)].filter(Boolean).join(', ');
}
