import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { enterAt } from '../focus';
import { Pill } from './Pill';
import styles from './PillBar.module.css';

interface PillBarProps<Key> {
  /** What is chosen among, for screen readers. */
  label: string;
  choices: readonly { key: Key; text: ReactNode }[];
  chosen: Key | undefined;
  onChoose(key: NoInfer<Key>): void;
  className?: string;
}

const CHOSEN = '[aria-pressed="true"]';

/** Several ways to see the same page, in one line from edge to edge, which scrolls where there are many. */
export function PillBar<Key extends string | number>({
  label,
  choices,
  chosen,
  onChoose,
  className = '',
}: PillBarProps<Key>) {
  const bar = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const pill = bar.current!.querySelector(CHOSEN)?.getBoundingClientRect();
    const { left, width } = bar.current!.getBoundingClientRect();
    if (pill) bar.current!.scrollBy({ left: pill.left + pill.width / 2 - left - width / 2 }); // into the middle
  }, [chosen]);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div
      ref={bar}
      role="group"
      aria-label={label}
      data-line=""
      className={`${styles.bar} ${className}`}
      onFocus={enterAt(CHOSEN)}
    >
      {choices.map(({ key, text }) => (
        <Pill key={key} data-key={String(key)} isSelected={key === chosen} onClick={() => onChoose(key)}>
          {text}
        </Pill>
      ))}
    </div>
  );
}
