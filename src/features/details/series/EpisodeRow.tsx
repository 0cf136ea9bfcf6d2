import { type FocusEvent, memo, useEffect, useRef } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { useUserData } from '../../../session/userData';
import { usePageStack } from '../../../ui/PageStack';
import { MediaRow } from '../../../ui/rows/MediaRow';
import { cardOf, DownloadSign, listItemActions, rememberItem } from '../../items';
import styles from './EpisodeRow.module.css';

interface EpisodeRowProps {
  episode: BaseItemDto;
  /** Tells its season too, where it stands alone. */
  hasSeason?: boolean;
  /** The one that the page was opened for: it has the focus and is in view. */
  isFirst?: boolean;
}

/** An episode with its picture, its plot and how far it was seen. */
export const EpisodeRow = memo(({ episode, hasSeason, isFirst }: EpisodeRowProps) => {
  const { indexNumber, parentIndexNumber, name = '', overview } = episode;
  const userData = useUserData(episode);
  const pages = usePageStack();
  const { id, picture, icon, to, isUnwatched, progress } = cardOf(episode, undefined, userData);
  useEffect(() => rememberItem(episode), [episode]);

  const wasShown = useRef(false);
  const showOnce = ({ currentTarget }: FocusEvent) => {
    if (!isFirst || wasShown.current) return;
    wasShown.current = true;
    currentTarget.scrollIntoView({ block: 'nearest', behavior: 'instant' });
  };
  const place = hasSeason && indexNumber !== undefined && parentIndexNumber !== undefined;
  return (
    <MediaRow
      {...{ id, to, picture, icon, isUnwatched }}
      title={place || indexNumber === undefined ? name : `${indexNumber}. ${name}`}
      subtitle={
        place ? (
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
      className={styles.episode}
      data-first={isFirst || undefined}
      onFocus={showOnce}
    >
      <DownloadSign item={episode} />
    </MediaRow>
  );
});
