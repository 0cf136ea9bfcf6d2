import type { ComponentProps } from 'react';
import styles from './Switch.module.css';

/** The switch alone. `SettingRow` has one with its words. */
export const Switch = ({ className = '', ...input }: ComponentProps<'input'>) => (
  // biome-ignore lint/a11y/useAriaPropsForRole: a checkbox tells by itself whether it is checked
  <input type="checkbox" role="switch" className={`${styles.switch} ${className}`} {...input} />
);
