import { type ReactNode, useId } from 'react';
import focusStyles from '../controls/focusable.module.css';
import { Switch } from '../controls/Switch';
import type { PressAction } from '../controls/usePress';
import { Icon, type IconName } from '../Icon';
import { RowTitle } from './RowTitle';
import rowStyles from './row.module.css';
import styles from './SettingRow.module.css';

interface SettingRowProps {
  icon?: IconName;
  /** Such as for a service that is linked. */
  isIconLit?: boolean;
  label: string;
  /** May hold links of its own. */
  description?: ReactNode;
  value?: string;

  /** What a press opens: a page, or anything else. */
  to?: string;
  onOpen?: PressAction;
  /** Gives it a switch. Where nothing opens, a press anywhere turns it. */
  isOn?: boolean;
  onTurn?(isOn: boolean): void;
  /** Makes it one of several choices. */
  isChosen?: boolean;
  /** For what takes something away. */
  isDanger?: boolean;
  isDisabled?: boolean;
  /** Another control at its end, such as a slider. */
  children?: ReactNode;
  /** Where the tour stops. */
  'data-tour'?: string;
}

/** Something that can be set, or a way to where it can be. */
export function SettingRow({
  icon,
  isIconLit,
  label,
  description,
  value,
  to,
  onOpen,
  isOn,
  onTurn,
  isChosen,
  isDanger,
  isDisabled,
  children,
  ...others
}: SettingRowProps) {
  const id = useId();
  const more =
    [description && `${id}-more`, value !== undefined && `${id}-value`].filter(Boolean).join(' ') || undefined;
  const opens = to !== undefined || onOpen !== undefined;
  const leadsOn = opens && isOn === undefined && isChosen === undefined && !isDanger;
  const looks = [styles.row, isDanger && styles.danger, isDisabled && styles.disabled];
  return (
    <div className={looks.filter(Boolean).join(' ')} {...others}>
      {icon && <Icon name={icon} className={`${styles.icon} ${isIconLit ? styles.lit : ''}`} />}
      <div className={styles.words}>
        <RowTitle
          {...{ to, onOpen, isDisabled, isChosen }}
          turns={isOn === undefined ? undefined : `${id}-switch`}
          aria-describedby={more}
          className={styles.label}
        >
          {label}
        </RowTitle>
        {description && (
          <p id={`${id}-more`} className={styles.description}>
            {description}
          </p>
        )}
      </div>
      {children}
      <div className={styles.end}>
        {value !== undefined && (
          <span id={`${id}-value`} className={styles.value}>
            {value}
          </span>
        )}
        {isOn !== undefined && (
          <Switch
            id={`${id}-switch`}
            aria-label={label}
            aria-describedby={more}
            className={opens ? rowStyles.above : focusStyles.inRow}
            data-fills={opens ? undefined : ''}
            checked={isOn}
            disabled={isDisabled}
            onChange={event => onTurn?.(event.target.checked)}
          />
        )}
        {isChosen && <Icon name="check" className={`${styles.icon} ${styles.lit}`} />}
        {leadsOn && <Icon name="chevron_right" className={`${styles.icon} ${styles.leadsOn}`} />}
      </div>
    </div>
  );
}
