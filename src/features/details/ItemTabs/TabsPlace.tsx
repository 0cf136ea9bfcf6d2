import { LongList } from '../../../core/LongList';
import { type CardShape, PosterGrid } from '../../../ui/cards';
import styles from './ItemTabs.module.css';

const TABS = 4;
const neverLoaded = new LongList<never>(() => new Promise(() => {}));

/** As large as tabs with their titles, until it is known what they hold. */
export const TabsPlace = ({ label, shape }: { label: string; shape: CardShape }) => (
  <div className={styles.tabs}>
    <div className={styles.bar}>
      <div className={styles.places}>
        {Array.from({ length: TABS }, (_, index) => (
          <span key={index} className={styles.place} />
        ))}
      </div>
    </div>
    <PosterGrid
      label={label}
      list={neverLoaded}
      keyOf={String}
      renderCard={String}
      shape={shape}
      hasSubtitles
      isBelow
      empty={null}
    />
  </div>
);
