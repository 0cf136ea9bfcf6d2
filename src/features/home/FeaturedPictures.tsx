import type { BaseItemDto } from '../../api/jellyfin/models';
import { Backdrop, BackdropPicture } from '../../ui/cards';
import { pictureOf } from '../items';
import styles from './FeaturedPictures.module.css';

/** Which of the items is shown. The turns run on without end, in both directions. */
export interface Place {
  turn: number;
  /** The one before it. */
  from: number;
  isQuick?: boolean;
}

/** Each picture comes to lie over the last one, and back again. It is loaded before, so that it comes whole. */
export function FeaturedPictures({ items, place }: { items: readonly BaseItemDto[]; place: Place }) {
  const { turn, from, isQuick } = place;
  const turns = items.length > 1 ? [...new Set([from, turn, turn + 1])].sort((a, b) => a - b) : [turn];
  return (
    <Backdrop look="featured">
      {turns.map(each => {
        const item = itemAt(items, each);
        const picture = pictureOf(item, 'backdrop');
        const place = each < turn ? styles.past : each > turn ? styles.coming : '';
        return (
          <div key={each} className={`${styles.picture} ${place} ${isQuick ? styles.quick : ''}`}>
            {picture && (
              <BackdropPicture picture={picture} isCover={picture.kind === 'primary' && item.type !== 'episode'} />
            )}
          </div>
        );
      })}
    </Backdrop>
  );
}

export const itemAt = <T,>(items: readonly T[], turn: number): T =>
  items[((turn % items.length) + items.length) % items.length]!;
