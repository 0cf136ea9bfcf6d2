import { Picture, type PictureSource } from '../../ui/cards';
import styles from './Banner.module.css';

/** Runs across the top of a sheet: a picture of the title, or a gap in a row of posters. */
export const Banner = ({ picture }: { picture?: PictureSource }) => (
  <div className={styles.banner}>
    <Picture picture={picture} standIn={<Gap />} />
  </div>
);

const POSTERS = [-40, 64, 272, 376];

const Gap = () => (
  <svg className={styles.gap} viewBox="0 0 420 200" preserveAspectRatio="xMidYMid slice" aria-hidden="true">
    {POSTERS.map(x => (
      <rect key={x} className={styles.poster} x={x} y="34" width="88" height="132" rx="5" />
    ))}
    <rect className={styles.missing} x="168" y="34" width="88" height="132" rx="5" />
    <path className={styles.missing} d="M212 86v28M198 100h28" />
  </svg>
);
