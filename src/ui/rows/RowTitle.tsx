import type { ComponentProps, ReactNode } from 'react';
import { type PressAction, usePress } from '../controls/usePress';
import { PageLink } from '../PageLink';
import styles from './row.module.css';

interface RowTitleProps extends Pick<ComponentProps<'button'>, 'aria-describedby' | 'aria-label' | 'aria-current'> {
  /** So that the focus finds back to it. */
  id?: string;
  to?: string;
  onOpen?: PressAction;
  /** The id of the box or the switch that a press turns. */
  turns?: string;
  /** Makes it one of several choices. */
  isChosen?: boolean;
  isDisabled?: boolean;
  className?: string;
  children: ReactNode;
}

/** The words that name a row. A press on them, or anywhere else on the row, does what it is for. */
export function RowTitle({
  id,
  to,
  onOpen,
  turns,
  isChosen,
  isDisabled,
  className = '',
  children,
  ...rest
}: RowTitleProps) {
  const press = usePress(onOpen);
  const common = { ...rest, className: `${styles.open} ${className}`, dir: 'auto', 'data-fills': '' };
  const choice =
    isChosen === undefined ? {} : { role: 'radio', 'aria-checked': isChosen, 'data-first': isChosen || undefined };
  if (onOpen) {
    return (
      <button type="button" disabled={isDisabled} data-key={id} {...common} {...choice} {...press}>
        {children}
      </button>
    );
  }
  if (to !== undefined && !isDisabled) {
    return (
      <PageLink to={to} data-key={id} {...common}>
        {children}
      </PageLink>
    );
  }
  if (turns) {
    return (
      <label htmlFor={turns} {...common}>
        {children}
      </label>
    );
  }
  return (
    <strong {...common} className={className}>
      {children}
    </strong>
  );
}
