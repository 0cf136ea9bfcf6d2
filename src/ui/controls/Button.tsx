import type { ComponentProps, ReactNode } from 'react';
import { texts } from '../../l10n';
import { Icon, type IconName } from '../Icon';
import styles from './Button.module.css';
import { type PressAction, usePress } from './usePress';

interface ButtonProps extends Omit<ComponentProps<'button'>, 'onClick'> {
  /** A page has one filled button: the thing that people came for. */
  kind: 'filled' | 'tonal' | 'outlined' | 'text';
  icon?: IconName;
  /** As wide as there is room. */
  isWide?: boolean;
  /** For what takes something away. */
  isDanger?: boolean;
  /** A button is busy by itself while the work lasts that its press returns as a promise. */
  isBusy?: boolean;
  busyText?: ReactNode;
  onClick?: PressAction;
}

export function Button({
  kind,
  icon,
  isWide,
  isDanger,
  isBusy,
  busyText = texts.busy,
  onClick,
  className = '',
  children,
  ...others
}: ButtonProps) {
  const press = usePress(onClick, isBusy);
  const looks = [styles.button, styles[kind], isWide && styles.wide, isDanger && styles.danger, className];
  return (
    <button type="button" className={looks.filter(Boolean).join(' ')} {...others} {...press}>
      {icon && !press['aria-busy'] && <Icon name={icon} className={styles.icon} />}
      {press['aria-busy'] ? busyText : children}
    </button>
  );
}
