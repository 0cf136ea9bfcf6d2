import { type FocusEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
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

/** Several ways to see the same page, in one line from edge to edge, which scrolls where there are many. */
export function PillBar<Key extends string | number>({
  label,
  choices,
  chosen,
  onChoose,
  className = '',
}: PillBarProps<Key>) {
  const bar = useRef<HTMLDivElement>(null);
  const findChosen = () => bar.current!.querySelector<HTMLElement>('[aria-pressed="true"]');
  useLayoutEffect(() => {
    const pill = findChosen()?.getBoundingClientRect();
    const { left, width } = bar.current!.getBoundingClientRect();
    if (pill) bar.current!.scrollBy({ left: pill.left + pill.width / 2 - left - width / 2 }); // into the middle
  }, [chosen]);
  /** Whoever comes by keys stands on the chosen one first. */
  const enter = ({ currentTarget, target, relatedTarget }: FocusEvent) => {
    if (target.matches(':focus-visible') && !currentTarget.contains(relatedTarget)) findChosen()?.focus();
  };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div
      ref={bar}
      role="group"
      aria-label={label}
      data-line=""
      className={`${styles.bar} ${className}`}
      onFocus={enter}
    >
      {choices.map(({ key, text }) => (
        <Pill key={key} data-key={String(key)} isSelected={key === chosen} onClick={() => onChoose(key)}>
          {text}
        </Pill>
      ))}
    </div>
  );
}
