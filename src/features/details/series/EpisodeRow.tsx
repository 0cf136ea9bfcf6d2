import { type FocusEvent, memo, useEffect, useRef } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { useUserData } from '../../../session/userData';
import { Picture, useCardMenu } from '../../../ui/cards';
import { PageLink } from '../../../ui/PageLink';
import { usePageStack } from '../../../ui/PageStack';
import { cardOf, listItemActions, rememberItem } from '../../items';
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
  const { id, picture, icon, to = '', isUnwatched, progress = 0 } = cardOf(episode, undefined, userData);
  const { handlers, menu } = useCardMenu(name, () => listItemActions(episode, { userData, pages }));
  useEffect(() => rememberItem(episode), [episode]);

  const wasShown = useRef(false);
  const showOnce = ({ currentTarget }: FocusEvent) => {
    if (!isFirst || wasShown.current) return;
    wasShown.current = true;
    currentTarget.scrollIntoView({ block: 'nearest', behavior: 'instant' });
  };
  const place = hasSeason && indexNumber !== undefined && parentIndexNumber !== undefined;
  return (
    <div data-first={isFirst || undefined} className={styles.row} {...handlers}>
      <PageLink to={to} data-key={id} className={styles.episode} onFocus={showOnce}>
        <span className={styles.picture}>
          <Picture picture={picture} icon={icon} aspectRatio={16 / 9} />
          {isUnwatched && <i className={styles.dot} />}
          {progress > 0 && <i className={styles.progress} style={{ '--played': `${progress}%` } as object} />}
        </span>
        <span className={styles.head}>
          {place && <small className={styles.place}>{texts.seasonEpisode(indexNumber, parentIndexNumber)}</small>}
          <strong className={styles.name} dir="auto">
            {place || indexNumber === undefined ? name : `${indexNumber}. ${name}`}
          </strong>
        </span>
        {overview && (
          <span className={styles.plot} dir="auto">
            {overview}
          </span>
        )}
      </PageLink>
      {menu}
    </div>
  );
});
