import type { Page } from '../../pages';
import { BackdropLayer } from './BackdropLayer';
import styles from './PageFade.module.css';

/** The upper edge of a page that has been scrolled. */
export const PageFade = ({ page }: { page: Page | undefined }) => (
  <div className={styles.fade} aria-hidden>
    <div className={styles.window}>
      <BackdropLayer page={page} />
    </div>
  </div>
);
