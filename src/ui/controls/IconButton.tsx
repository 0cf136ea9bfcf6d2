import type { ComponentProps } from 'react';
import { Icon, type IconName } from '../Icon';
import styles from './IconButton.module.css';
import { Spinner } from './Spinner';
import { type PressAction, usePress } from './usePress';

interface IconButtonProps extends Omit<ComponentProps<'button'>, 'onClick' | 'children'> {
  icon: IconName;
  /** What a press does, in words: for a pointer that rests on it, and for screen readers. */
  label: string;
  /** Fills the icon, in the colour of the mark where it stands for one. */
  isOn?: boolean;
  mark?: 'favourite' | 'played' | 'downloaded';
  /** A button is busy by itself while the work lasts that its press returns as a promise. */
  isBusy?: boolean;
  onClick?: PressAction;
}

export function IconButton({ icon, label, isOn, mark, isBusy, onClick, className = '', ...others }: IconButtonProps) {
  const press = usePress(onClick, isBusy);
  const looks = [styles.button, isOn && mark && styles[mark], className];
  return (
    <button
      type="button"
      className={looks.filter(Boolean).join(' ')}
      aria-label={label}
      title={label}
      {...others}
      {...press}
      aria-disabled={press['aria-disabled'] ?? others['aria-disabled']}
    >
      {press['aria-busy'] ? <Spinner isSmall /> : <Icon name={icon} isFilled={isOn} />}
    </button>
  );
}
