import { memo } from 'react';
import { host } from '../../core/host';
import { texts } from '../../l10n';
import type { Download } from '../../platform/Downloads';
import { IconButton } from '../../ui/controls/IconButton';
import type { MenuAction } from '../../ui/controls/MenuAction';
import { MediaRow } from '../../ui/rows/MediaRow';
import { iconOf } from '../items';
import { act } from './act';
import { describeProgress } from './describeProgress';
import type { DownloadGroup, StoredItem } from './groupDownloads';
import { openDownload } from './openDownload';
import { pictureOfDownload } from './pictureOfDownload';
import { useDownload } from './useDownload';

interface ComingRowProps {
  stored: StoredItem;
  /** Its series or album, where more of it is on its way. */
  group?: DownloadGroup;
}

/** A download that isn't there yet: how fast it comes, what stands in its way, and what can be done about it. */
export const ComingRow = memo(({ stored, group }: ComingRowProps) => {
  const { item } = stored;
  const { id = '', name = '', type, mediaSources } = item;
  const download = useDownload(id);
  if (!download) return null;
  const { status, trouble, progress } = download;
  const words = describeProgress(download, download.sizeBytes ?? mediaSources?.[0]?.size);
  const actions = listActions(download, group);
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
      onOpen={() => openDownload(stored)}
      listMenu={() => actions}
    >
      {actions
        .filter(({ isButton }) => isButton)
        .map(({ text, icon, run }) => (
          <IconButton key={icon} icon={icon} label={text()} onClick={run} />
        ))}
    </MediaRow>
  );
});

type Action = MenuAction & Required<Pick<MenuAction, 'icon'>> & { isButton: boolean };

function listActions({ itemId, status, trouble }: Download, group?: DownloadGroup): Action[] {
  const pause: Action = {
    text: () => texts.pauseDownload,
    icon: 'pause',
    isButton: status === 'running',
    run: () => act(host.pauseDownload(itemId)),
  };
  const isPaused = status === 'paused';
  const resume: Action = {
    text: () => (isPaused ? texts.resumeDownload : texts.retry),
    icon: isPaused ? 'play_arrow' : 'refresh',
    isButton: true,
    run: () => act(host.resumeDownload(itemId)),
  };
  const cancel: Action = {
    text: () => texts.cancelDownload,
    icon: 'close',
    isButton: true,
    run: () => act(host.deleteDownload(itemId)),
  };
  const cancelAll: Action | undefined = group && {
    text: () => texts.cancelAllOf(group.head.name ?? ''),
    icon: 'close',
    isButton: false,
    run: () => act(Promise.all(group.members.map(({ item }) => host.deleteDownload(item.id ?? '')))),
  };
  const mayGoOn = isPaused || status === 'failed' || (status === 'waiting' && trouble);
  return [mayGoOn ? resume : pause, cancel, ...(cancelAll ? [cancelAll] : [])];
}

/** Where an episode or a song belongs. */
function placeOf({ item }: StoredItem): string {
  const { type, seriesName, album, indexNumber = 0, parentIndexNumber = 0 } = item;
  if (type !== 'episode') return album ?? '';
  return [seriesName, texts.seasonEpisodeShort(indexNumber, parentIndexNumber)].filter(Boolean).join(', ');
}
