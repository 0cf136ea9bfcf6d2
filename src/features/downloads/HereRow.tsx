import { memo } from 'react';
import { act } from '../../downloads/act';
import { playDownloads } from '../../downloads/playDownloads';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/controls/IconButton';
import { MediaRow } from '../../ui/rows/MediaRow';
import { deleteDownloadAction, iconOf, posterShapeForItemKind, usePlayingMark } from '../items';
import styles from './DownloadsPage.module.css';
import type { StoredItem } from './groupDownloads';
import { openDownload } from './openDownload';
import { pictureOfDownload } from './pictureOfDownload';
import { titleOf } from './titleOf';
import { usePlayedPercent } from './usePlayedPercent';

interface HereRowProps {
  stored: StoredItem;
  /** What plays after it. */
  followers: readonly string[];
  /** The page opens with the focus here. */
  isFirst?: boolean;
}

/** An episode or a song that is on this device. */
export const HereRow = memo(({ stored, followers, isFirst }: HereRowProps) => {
  const { item } = stored;
  const { id = '', name = '', type, indexNumber, overview, artists } = item;
  const play = () => act(playDownloads([id, ...followers]));
  const deletion = deleteDownloadAction(titleOf(item), [id]);
  return (
    <MediaRow
      id={id}
      title={indexNumber === undefined ? name : `${indexNumber}. ${name}`}
      subtitle={overview ?? artists?.join(', ')}
      className={styles.here}
      picture={pictureOfDownload(stored, 'primary')}
      icon={iconOf(type)}
      shape={posterShapeForItemKind(type)}
      playedPercent={usePlayedPercent(item)}
      isCurrent={usePlayingMark(item)}
      onOpen={() => openDownload(stored, followers)}
      listMenu={() => [{ text: () => texts.play, icon: 'play_arrow', run: play }, deletion]}
      data-first={isFirst || undefined}
    >
      <IconButton icon="play_arrow" label={texts.play} onClick={play} />
      <IconButton icon="delete" label={deletion.text()} onClick={deletion.run} />
    </MediaRow>
  );
});
