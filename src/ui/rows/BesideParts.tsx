import type { ReactNode } from 'react';
import { Icon, type IconName } from '../Icon';
import styles from './BesideParts.module.css';

export interface Part {
  title?: string;
  icon?: IconName;
}

interface BesidePartsProps {
  /** Names the list of the parts. */
  label: string;
  parts: readonly Part[];
  /** The place in the list of the one that is shown. */
  current: number;
  onChoose(index: number): void;
  children: ReactNode;
}

/** Lists the parts of a long page beside it, where there is room. Those without a title and an icon are left out. */
export function BesideParts({ label, parts, current, onChoose, children }: BesidePartsProps) {
  const hasParts = parts.filter(part => part.title && part.icon).length > 1;
  return (
    <div className={styles.frame}>
      {hasParts && (
        <nav aria-label={label} className={styles.parts} data-column="">
          {parts.map(
            ({ title, icon }, index) =>
              icon && (
                <button
                  key={index}
                  type="button"
                  className={styles.entry}
                  aria-current={index === current || undefined}
                  onClick={() => onChoose(index)}
                >
                  <Icon name={icon} isFilled={index === current} />
                  {title}
                </button>
              ),
          )}
        </nav>
      )}
      {children}
    </div>
  );
}
