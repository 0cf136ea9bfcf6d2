import { useAtomValue } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useJoinedDownload } from '../../downloads/useDownload';
import { texts } from '../../l10n';
import type { ChosenStreams } from '../../playback/PlayItemsIntent';
import { playback } from '../../playback/playback';
import { useTaskProgress } from '../../session/taskProgress';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import { ProgressRing } from '../../ui/controls/ProgressRing';
import { usePageStack } from '../../ui/PageStack';
import styles from './ItemMenuButton.module.css';
import { listItemActions } from './listItemActions';
import { useDownloadFiles } from './useDownloadFiles';
import { useWhole } from './useWhole';

interface ItemMenuButtonProps {
  item: BaseItemDto;
  /** The one that the user has chosen to have of it. */
  version?: BaseItemDto;
  /** What the user has chosen to play of it. */
  streams?: ChosenStreams;
  /** The player shows it. */
  isInPlayer?: boolean;
}

/** Opens all that can be done with an item. Around it runs what the server does with it. */
export function ItemMenuButton({ item, version = item, streams, isInPlayer }: ItemMenuButtonProps) {
  const whole = useWhole(item);
  const pages = usePageStack();
  const downloads = useDownloadFiles(version);
  const progress = useTaskProgress(item.id);
  // Some of the actions depend on these.
  useAtomValue(playback.stateAtom);
  useJoinedDownload(downloads);
  return (
    <span className={styles.place}>
      <Menu
        label={texts.more}
        actions={listItemActions(item, { ...whole, version, downloads, pages, streams, isInPlayer })}
      >
        {opener => <IconButton icon="more_vert" label={texts.more} {...opener} />}
      </Menu>
      {progress !== undefined && (
        <ProgressRing percent={progress} label={texts.refreshMetadata} className={styles.progress} />
      )}
    </span>
  );
}
