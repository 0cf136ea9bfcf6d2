import type { ComponentProps } from 'react';
import styles from './Button.module.css';

type ButtonProps = ComponentProps<'button'> & { look: 'quiet' | 'plain' };

export function Button({ look, className = '', ...others }: ButtonProps) {
  return <button type="button" className={`${styles.button} ${styles[look]} ${className}`} {...others} />;
}
