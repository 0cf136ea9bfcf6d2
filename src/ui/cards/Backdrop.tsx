import styles from './Backdrop.module.css';
import { Picture, type PictureSource } from './Picture';

interface BackdropProps {
  picture: PictureSource;
  /** Behind a page's first words, or as the banner of what is featured, which fills the place around it. */
  look?: 'page' | 'featured';
}

/** A wide picture that has no edges: it dissolves into the page, and towards the words that stand on it. */
export function Backdrop({ picture, look = 'page' }: BackdropProps) {
  return (
    <div className={`${styles.backdrop} ${styles[look]}`} aria-hidden>
      <div className={styles.picture}>
        <Picture picture={picture} aspectRatio={16 / 9} isBehindWords />
      </div>
    </div>
  );
}
