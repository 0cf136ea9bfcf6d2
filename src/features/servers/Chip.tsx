import type { ComponentProps } from 'react';
import { Icon, type IconName } from '../../ui/Icon';
import styles from './Chip.module.css';

/** Something that was found, and that a press puts to use. */
export function Chip({ icon, children, ...button }: ComponentProps<'button'> & { icon: IconName }) {
  return (
    <button type="button" className={styles.chip} {...button}>
      <Icon name={icon} className={styles.icon} />
      {children}
    </button>
  );
}
