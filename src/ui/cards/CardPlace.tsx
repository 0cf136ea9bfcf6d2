import styles from './CardPlace.module.css';
import { CARD_SHAPES, type CardShape } from './cardShapes';

/** As large as the card that will stand here. */
export function CardPlace({ shape = 'portrait', hasSubtitle = true }: { shape?: CardShape; hasSubtitle?: boolean }) {
  return (
    <div className={styles.place}>
      <div className={styles.picture} style={{ aspectRatio: CARD_SHAPES[shape] }} />
      <div className={styles.title} />
      {hasSubtitle && <div className={styles.subtitle} />}
    </div>
  );
}
