import { useAtomValue } from 'jotai';
import type { ComponentProps } from 'react';
import type { BaseItemDto } from '../../../../api/jellyfin/models';
import { texts } from '../../../../l10n';
import { playingMarkAtom } from '../../../../playback/playingItemAtom';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { useUserData } from '../../../../session/userData';
import { IconButton } from '../../../../ui/controls/IconButton';
import { usePageStack } from '../../../../ui/PageStack';
import { MediaRow } from '../../../../ui/rows/MediaRow';
import { iconOf } from '../../../items';
import { pictureOfEntry } from '../../pictureOfEntry';
import { stillOfEntry } from '../../stillOfEntry';
import { describeEntry } from './describeEntry';
import { listEntryActions } from './listEntryActions';
import styles from './QueueRow.module.css';

interface QueueRowProps extends ComponentProps<'li'> {
  entry: QueueEntry;
  playing?: QueueEntry;
  number: number;
  isDragged: boolean;
  /** It has the focus when the queue opens. */
  isFirst: boolean;
  /** What its handle hears. */
  handle: object;
  onOpen(): unknown;
}

const NO_ITEM: BaseItemDto = {};

export function QueueRow({ entry, playing, isFirst, handle, ...row }: QueueRowProps) {
  const { key, item = NO_ITEM, isVideo } = entry;
  const { title, subtitle, length } = describeEntry(entry, playing);
  const userData = useUserData(item);
  const pages = usePageStack();
  const mark = useAtomValue(playingMarkAtom);
  return (
    <MediaRow
      id={key}
      title={title}
      subtitle={subtitle}
      picture={isVideo ? stillOfEntry(entry) : pictureOfEntry(entry)}
      icon={iconOf(item.type) ?? (isVideo ? 'movie' : 'music_note')}
      shape={isVideo ? 'thumb' : 'square'}
      isCurrent={entry === playing && mark}
      listMenu={() => listEntryActions(entry, userData, pages)}
      data-first={isFirst || undefined}
      data-held={row.isDragged || undefined}
      {...row}
    >
      {length}
      <IconButton
        icon="drag_indicator"
        label={texts.move}
        className={styles.handle}
        aria-pressed={row.isDragged}
        aria-description={`${row.number}. ${title}`}
        {...handle}
      />
    </MediaRow>
  );
}
