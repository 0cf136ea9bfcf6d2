import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { TICKS_PER_SECOND, ticksToMilliseconds } from '../../common/ticks';
import { formatTimeOfDay, texts } from '../../l10n';
import { formatDurationInWords } from '../../ui/formatDurationInWords';
import { Icon } from '../../ui/Icon';
import { useNow } from '../../ui/useNow';
import styles from './ItemFacts.module.css';
import { useWhole } from './useWhole';

const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1 };
/** A year. What seems to last longer has time stamps that count from 1970, and nobody knows its length. */
const MOST_TICKS = 365 * 24 * 3600 * TICKS_PER_SECOND;

interface ItemFactsProps {
  item: BaseItemDto;
  /** Stands before the others. */
  children?: ReactNode;
}

/** Year, age rating, stars, length, and when it would be over for somebody who goes on now. */
export function ItemFacts({ item, children }: ItemFactsProps) {
  const { type, productionYear, officialRating, communityRating, childCount } = item;
  const whole = useWhole(item);
  const isLength = type !== 'book' && (whole.runTimeTicks ?? 0) < MOST_TICKS; // a server counts a book's pages as time
  const runTimeTicks = isLength ? whole.runTimeTicks : undefined;
  const runtime = runTimeTicks ? formatDurationInWords(ticksToMilliseconds(runTimeTicks)) : ''; // also under a minute
  const { playbackPositionTicks = 0 } = whole.userData;
  const now = useNow();
  const endsAt = runTimeTicks ? now + ticksToMilliseconds(runTimeTicks - playbackPositionTicks) : undefined;
  const { localeName } = texts;
  return (
    <p className={styles.facts}>
      {children}
      {productionYear && <span>{productionYear}</span>}
      {officialRating && (
        <span className={styles.rating} title={texts.ageRating}>
          {officialRating}
        </span>
      )}
      {!!communityRating && (
        <span className={styles.stars}>
          <Icon name="star" isFilled className={styles.star} />
          {communityRating.toLocaleString(localeName, ONE_DECIMAL)}
        </span>
      )}
      {type === 'musicAlbum' && childCount !== undefined && <span>{texts.trackCount(childCount)}</span>}
      {runtime && <span>{runtime}</span>}
      {endsAt && <span>{texts.endsAt(formatTimeOfDay(endsAt))}</span>}
    </p>
  );
}
