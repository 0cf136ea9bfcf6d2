import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { BesideParts, type Part } from './BesideParts';
import styles from './SettingsList.module.css';
import { useCurrentPart } from './useCurrentPart';

export interface SettingsPart extends Part {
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
  /** The part that it opens with. */
  start?: number;
}

/** Settings in groups. Where there is room, the groups are listed beside them. */
export function SettingsList({ label, parts, start }: SettingsListProps) {
  const list = useRef<HTMLDivElement>(null);
  const { current, show, follow } = useCurrentPart(list);
  const hasBegun = useRef(false);
  const begin = useEffectEvent(() => {
    if (start !== undefined && !hasBegun.current) show(start);
    hasBegun.current = true; // whoever comes back to the page finds it as they left it
  });
  useEffect(() => begin(), []);
  return (
    <BesideParts label={label} parts={parts} current={current} onChoose={show}>
      <div ref={list} data-column="" {...follow}>
        {parts.map(({ title, text, rows, tour }, index) => (
          <section key={index} className={styles.part} aria-label={title} data-tour={tour}>
            {title && <h2 className={styles.title}>{title}</h2>}
            {text && <p className={styles.text}>{text}</p>}
            {rows}
          </section>
        ))}
      </div>
    </BesideParts>
  );
}
