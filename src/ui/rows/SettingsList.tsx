import { type ReactNode, useRef } from 'react';
import { Icon, type IconName } from '../Icon';
import styles from './SettingsList.module.css';
import { useCurrentPart } from './useCurrentPart';

export interface SettingsPart {
  title?: string;
  icon?: IconName;
  /** What all its rows have in common. */
  text?: string;
  rows: ReactNode;
  /** Where the tour stops. */
  tour?: string;
}

interface SettingsListProps {
  /** Names the list of its parts. */
  label: string;
  parts: readonly SettingsPart[];
}

/** Settings in groups. Where there is room, the groups are listed beside them. */
export function SettingsList({ label, parts }: SettingsListProps) {
  const list = useRef<HTMLDivElement>(null);
  const { current, show, follow } = useCurrentPart(list);
  const hasParts = parts.filter(part => part.title && part.icon).length > 1;
  return (
    <div className={styles.list}>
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
                  onClick={() => show(index)}
                >
                  <Icon name={icon} isFilled={index === current} />
                  {title}
                </button>
              ),
          )}
        </nav>
      )}
      <div ref={list} data-column="" {...follow}>
        {parts.map(({ title, text, rows, tour }, index) => (
          <section key={index} className={styles.part} aria-label={title} data-tour={tour}>
            {title && <h2 className={styles.title}>{title}</h2>}
            {text && <p className={styles.text}>{text}</p>}
            {rows}
          </section>
        ))}
      </div>
    </div>
  );
}
