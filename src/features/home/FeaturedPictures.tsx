import type { BaseItemDto } from '../../api/jellyfin/models';
import { Backdrop } from '../../ui/cards';
import { pictureOf } from '../items';
import styles from './FeaturedPictures.module.css';

/** Which of the items is shown. The turns run on without end, in both directions. */
export interface Place {
  turn: number;
  /** How it came here: 0 once it stands still. */
  by: 1 | 0 | -1;
  isQuick?: boolean;
}

interface FeaturedPicturesProps {
  items: readonly BaseItemDto[];
  place: Place;
  onStill(): void;
}

/** The next picture pushes the last one away. It is loaded before, so that it comes whole. */
export function FeaturedPictures({ items, place, onStill }: FeaturedPicturesProps) {
  const { turn, by, isQuick } = place;
  const turns = items.length > 1 ? [...new Set([turn - by, turn, turn + 1])] : [turn];
  return turns.map(each => {
    const picture = pictureOf(itemAt(items, each), 'backdrop');
    const motion = each === turn ? by && styles.coming : each === turn - by ? styles.leaving : styles.waiting;
    return (
      <div
        key={each}
        className={`${styles.picture} ${motion || ''} ${isQuick ? styles.quick : ''}`}
        style={{ '--by': by } as object}
        onAnimationEnd={each === turn ? onStill : undefined}
      >
        {picture && <Backdrop picture={picture} look="featured" />}
      </div>
    );
  });
}

export const itemAt = <T,>(items: readonly T[], turn: number): T =>
  items[((turn % items.length) + items.length) % items.length]!;
