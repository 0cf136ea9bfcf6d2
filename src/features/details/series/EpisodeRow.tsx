import { type FocusEvent, memo, useEffect, useRef } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { useMarks } from '../../../downloads/useMarks';
import { texts } from '../../../l10n';
import { usePageStack } from '../../../ui/PageStack';
import { MediaRow } from '../../../ui/rows/MediaRow';
import { placeRow } from '../../../ui/rows/placeRow';
import { cardOf, DownloadSign, listItemActions, rememberItem } from '../../items';
import styles from './EpisodeRow.module.css';

interface EpisodeRowProps {
  episode: BaseItemDto;
  /** Tells its season too, where it stands alone. */
  hasSeason?: boolean;
  /** The one that the page was opened for: it has the focus and is in view. */
  isFirst?: boolean;
  /** Where it stands in `LongRows` of this length. */
  place?: number;
  length?: number;
}

/** An episode with its picture, its plot and how far it was seen. */
export const EpisodeRow = memo(({ episode, hasSeason, isFirst, place, length = 0 }: EpisodeRowProps) => {
  const { indexNumber, parentIndexNumber, name = '', overview } = episode;
  const userData = useMarks(episode);
  const pages = usePageStack();
  const { id, picture, icon, to, isUnwatched, progress } = cardOf(episode, undefined, userData);
  useEffect(() => rememberItem(episode), [episode]);

  const wasShown = useRef(false);
  const showOnce = ({ currentTarget }: FocusEvent) => {
    if (!isFirst || wasShown.current) return;
    wasShown.current = true;
    currentTarget.scrollIntoView({ block: 'nearest', behavior: 'instant' });
  };
  const isAlone = hasSeason && indexNumber !== undefined && parentIndexNumber !== undefined;
  const inList = place === undefined ? undefined : placeRow(place, length);
  return (
    <MediaRow
      {...{ id, to, picture, icon, isUnwatched }}
      title={isAlone || indexNumber === undefined ? name : `${indexNumber}. ${name}`}
      subtitle={
        isAlone ? (
          <>
            {texts.seasonEpisode(indexNumber, parentIndexNumber)}
            <br />
            {overview}
          </>
        ) : (
          overview
        )
      }
      shape="thumb"
      playedPercent={progress}
      listMenu={() => listItemActions(episode, { userData, pages })}
      {...inList}
      className={`${styles.episode} ${inList?.className ?? ''}`}
      data-first={isFirst || undefined}
      onFocus={showOnce}
    >
      <DownloadSign item={episode} />
    </MediaRow>
  );
});
