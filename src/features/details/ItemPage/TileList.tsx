import { Picture } from '../../../ui/cards';
import type { IconName } from '../../../ui/Icon';
import { PageLink } from '../../../ui/PageLink';
import type { pictureOf } from '../../items';
import styles from './TileList.module.css';

interface Tile {
  title: string;
  subtitle: string;
  picture: ReturnType<typeof pictureOf>;
  icon?: IconName;
  to: string;
}

interface TileListProps {
  tiles: readonly Tile[];
  /** As faces are. */
  isRound?: boolean;
}

/** Small pictures with two lines beside them, in as many columns as there is room for. */
export const TileList = ({ tiles, isRound = false }: TileListProps) => (
  <ul className={styles.tiles}>
    {tiles.map(({ title, subtitle, to, ...art }, index) => (
      <li key={`${to}-${index}`}>
        <PageLink to={to} className={`${styles.tile} ${isRound ? styles.round : ''}`}>
          <span className={styles.picture}>
            <Picture {...art} aspectRatio={1} />
          </span>
          <span className={styles.words}>
            <strong className={styles.title} dir="auto">
              {title}
            </strong>
            <small className={styles.subtitle}>{subtitle}</small>
          </span>
        </PageLink>
      </li>
    ))}
  </ul>
);
