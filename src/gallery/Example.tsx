import type { ReactNode } from 'react';
import styles from './ComponentsPage.module.css';

interface ExampleProps {
  caption: string;
  /** Shows it as it looks then. */
  state?: 'hover' | 'focus' | 'pressed';
  width?: 'narrow' | 'wide' | 'full';
  children: ReactNode;
}

export function Example({ caption, state, width, children }: ExampleProps) {
  return (
    <figure className={`${styles.example} ${width ? styles[width] : ''}`}>
      <div data-show={state}>{children}</div>
      <figcaption className={styles.caption}>{caption}</figcaption>
    </figure>
  );
}

const STATES = [undefined, 'hover', 'focus', 'pressed'] as const;

/** The same in each state, one beside the other. */
export function EachState({ children }: { children(isDisabled: boolean): ReactNode }) {
  return (
    <div className={styles.line}>
      {STATES.map(state => (
        <Example key={state ?? ''} caption={state ?? 'rest'} state={state}>
          {children(false)}
        </Example>
      ))}
      <Example caption="disabled">{children(true)}</Example>
    </div>
  );
}
