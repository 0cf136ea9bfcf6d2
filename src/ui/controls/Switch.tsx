import { type ComponentProps, useId } from 'react';
import { Icon, type IconName } from '../Icon';
import styles from './Switch.module.css';

interface SwitchProps extends ComponentProps<'input'> {
  label: string;
  description?: string;
  icon?: IconName;
}

/** A line with a switch at its end, which reacts as a whole. */
export function Switch({ label, description, icon, className = '', ...input }: SwitchProps) {
  const id = useId();
  return (
    <label className={`${styles.row} ${className}`}>
      {icon && <Icon name={icon} className={styles.icon} />}
      <span className={styles.words}>
        <span id={id} className={styles.label}>
          {label}
        </span>
        {description && (
          <span id={`${id}-more`} className={styles.description}>
            {description}
          </span>
        )}
      </span>
      <input
        type="checkbox"
        // biome-ignore lint/a11y/useAriaPropsForRole: a checkbox tells by itself whether it is checked
        role="switch"
        aria-labelledby={id}
        aria-describedby={description && `${id}-more`}
        className={styles.switch}
        {...input}
      />
    </label>
  );
}
