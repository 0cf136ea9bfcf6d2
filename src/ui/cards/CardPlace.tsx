import styles from './CardPlace.module.css';
import { CARD_SHAPES, type CardShape } from './cardShapes';

interface CardPlaceProps {
  shape?: CardShape;
  hasSubtitle?: boolean;
  /** Present: the arrow keys may pass before the card is there. */
  tabIndex?: number;
}

/** As large as the card that will stand here. */
export function CardPlace({ shape = 'portrait', hasSubtitle = true, tabIndex }: CardPlaceProps) {
  return (
    <div className={styles.place} tabIndex={tabIndex}>
      <div className={styles.picture} style={{ aspectRatio: CARD_SHAPES[shape] }} />
      <div className={styles.title} />
      {hasSubtitle && <div className={styles.subtitle} />}
    </div>
  );
}
