import type { ComponentProps } from 'react';
import styles from './Checkbox.module.css';

interface CheckboxProps extends ComponentProps<'input'> {
  label: string;
  /** A radio button where one of several with the same name is chosen. */
  type?: 'checkbox' | 'radio';
}

export function Checkbox({ label, type = 'checkbox', className = '', ...input }: CheckboxProps) {
  return (
    <label className={`${styles.row} ${className}`}>
      <input type={type} className={styles.inRow} {...input} />
      {label}
    </label>
  );
}
