import type { ReactNode } from 'react';
import styles from './Backdrop.module.css';
import { blurPicture } from './blurPicture';
import { Picture, type PictureSource } from './Picture';
import { pictureAddress } from './pictureAddress';

interface BackdropProps {
  picture?: PictureSource;
  /** It stands in for a landscape. Only its colours are shown, as the cover itself is seen elsewhere on the page. */
  isCover?: boolean;
  /** Behind a page's first words, or as the banner of what is featured. */
  look?: 'page' | 'featured';
  /** In place of one picture, such as several that take turns. */
  children?: ReactNode;
}

/** A wide picture that has no edges: it dissolves into the page, and towards the words that stand on it. */
export function Backdrop({ picture, isCover, look = 'page', children }: BackdropProps) {
  return (
    <div className={`${styles.backdrop} ${styles[look]}`} aria-hidden>
      {picture && <BackdropPicture picture={picture} isCover={isCover} />}
      {children}
    </div>
  );
}

export function BackdropPicture({ picture, isCover }: Pick<BackdropProps, 'isCover'> & { picture: PictureSource }) {
  if (!isCover) return <Picture picture={picture} aspectRatio={16 / 9} isBehindWords />;
  const { url, blurHash } = picture;
  const colours = blurHash ? blurPicture(blurHash, true) : pictureAddress(url, FEW_POINTS);
  return <div className={styles.colours} style={{ backgroundImage: `url(${colours})` }} />;
}

/** So few that nothing but colours can be made out once they are stretched. */
const FEW_POINTS = 8;
