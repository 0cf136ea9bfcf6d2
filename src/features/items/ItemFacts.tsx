import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import { formatTimeOfDay, texts } from '../../l10n';
import { formatDurationInWords } from '../../ui/formatDurationInWords';
import { Icon } from '../../ui/Icon';
import { useNow } from '../../ui/useNow';
import styles from './ItemFacts.module.css';
import { useWhole } from './useWhole';

const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1 };

interface ItemFactsProps {
  item: BaseItemDto;
  hasRuntime?: boolean;
  /** Stands before the others. */
  children?: ReactNode;
}

/** Year, age rating, stars, length, and when it would be over for somebody who goes on now. */
export function ItemFacts({ item, hasRuntime, children }: ItemFactsProps) {
  const { type, productionYear, officialRating, communityRating, childCount } = item;
  const whole = useWhole(item);
  const runTimeTicks = type === 'book' ? undefined : whole.runTimeTicks; // a server counts its pages as time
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
      {hasRuntime && runtime && <span>{runtime}</span>}
      {endsAt && <span>{texts.endsAt(formatTimeOfDay(endsAt))}</span>}
    </p>
  );
}
