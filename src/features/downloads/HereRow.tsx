import { memo } from 'react';
import { ticksToMilliseconds } from '../../common/ticks';
import { act } from '../../downloads/act';
import { playDownloads } from '../../downloads/playDownloads';
import { useDownload } from '../../downloads/useDownload';
import { useMarks } from '../../downloads/useMarks';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/controls/IconButton';
import { formatDurationInWords } from '../../ui/formatDurationInWords';
import { MediaRow } from '../../ui/rows/MediaRow';
import { cardOf, deleteDownloadAction, iconOf, posterShapeForItemKind, usePlayingMark } from '../items';
import styles from './DownloadsPage.module.css';
import { formatSize } from './formatSize';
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
  const { id = '', name = '', type, indexNumber, overview, artists, runTimeTicks = 0 } = item;
  const isEpisode = type === 'episode';
  const length = formatDurationInWords(ticksToMilliseconds(runTimeTicks)).trim();
  const sizeBytes = useDownload(id)?.sizeBytes;
  const play = () => act(playDownloads([id, ...followers]));
  const deletion = deleteDownloadAction(titleOf(item), [id]);
  return (
    <MediaRow
      id={id}
      title={indexNumber === undefined ? name : `${indexNumber}. ${name}`}
      subtitle={
        isEpisode ? (
          <>
            {[length, sizeBytes && formatSize(sizeBytes)].filter(Boolean).join(' - ')}
            <br />
            {overview}
          </>
        ) : (
          artists?.join(', ')
        )
      }
      className={isEpisode ? styles.here : undefined}
      picture={pictureOfDownload(stored, 'primary')}
      icon={iconOf(type)}
      shape={posterShapeForItemKind(type)}
      isUnwatched={cardOf(item, undefined, useMarks(item)).isUnwatched}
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
