import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { Picture } from '../../../ui/cards';
import { formatDurationInWords } from '../../../ui/formatDurationInWords';
import { ticksToMilliseconds } from '../../../ui/ticksToMilliseconds';
import { iconOf, pictureOf, useWhole } from '../../items';
import styles from './CompactHeader.module.css';

interface CompactHeaderProps {
  item: BaseItemDto;
  heading: ReactNode;
  subtitle: ReactNode;
}

/** The picture that a phone's page opens with, its words, and how far the item was played. */
export function CompactHeader({ item, heading, subtitle }: CompactHeaderProps) {
  const { runTimeTicks, userData } = useWhole(item);
  const { playedPercentage = 0 } = userData;
  const { type } = item;
  const runtime = runTimeTicks && formatDurationInWords(ticksToMilliseconds(runTimeTicks));
  return (
    <header className={styles.header}>
      <div className={`${styles.picture} ${type === 'person' ? styles.face : ''}`}>
        <Picture picture={pictureOf(item, 'backdrop') ?? pictureOf(item)} icon={iconOf(type)} aspectRatio={16 / 9} />
      </div>
      <div className={styles.words}>
        <h1 className={styles.heading} dir="auto">
          {heading}
        </h1>
        {subtitle && (
          <p className={styles.line} dir="auto">
            {subtitle}
          </p>
        )}
        {runtime && <p className={styles.line}>{runtime}</p>}
      </div>
      <div className={styles.played} style={{ width: `${playedPercentage}%` }} />
    </header>
  );
}
