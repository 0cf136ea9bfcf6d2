import { useState } from 'react';
import { KEPT_WIDTH } from '../../common/KEPT_WIDTH';
import { pictureAddress } from '../cards/pictureAddress';
import { Logo } from '../Logo';
import styles from './DialogImage.module.css';

/** A picture across the top of a dialog, and the logo where it can't be shown. */
export function DialogImage({ address }: { address: string }) {
  const [isMissing, setIsMissing] = useState(false);
  if (!isMissing) {
    const source = pictureAddress(address, KEPT_WIDTH);
    return <img src={source} alt="" className={styles.image} onError={() => setIsMissing(true)} />;
  }
  return (
    <div className={styles.logo}>
      <Logo className={styles.drawing} />
    </div>
  );
}
