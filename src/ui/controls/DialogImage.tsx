import { useState } from 'react';
import { KEPT_WIDTH } from '../../common/KEPT_WIDTH';
import { pictureAddress } from '../cards/pictureAddress';
import { Logo } from '../Logo';
import styles from './DialogImage.module.css';

/** A picture across the top of a dialog, and the logo where it can't be shown. */
export function DialogImage({ address, height }: { address: string; height: number }) {
  const [isMissing, setIsMissing] = useState(false);
  const style = { height: `calc(${height} * var(--px))` };
  if (!isMissing) {
    const source = pictureAddress(address, KEPT_WIDTH);
    return <img src={source} alt="" className={styles.image} style={style} onError={() => setIsMissing(true)} />;
  }
  return (
    <div className={styles.logo} style={style}>
      <Logo className={styles.drawing} />
    </div>
  );
}
