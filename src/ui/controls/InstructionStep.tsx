import type { ReactNode } from 'react';
import { texts } from '../../l10n';
import styles from './InstructionStep.module.css';

interface InstructionStepProps {
  number: number;
  text: string;
  /** What the step needs, such as a code to type. */
  children?: ReactNode;
}

/** One step of something that the user does elsewhere. */
export function InstructionStep({ number, text, children }: InstructionStepProps) {
  return (
    <div className={styles.step}>
      <span className={styles.number}>{texts.stepNumber(number)}</span>
      <div className={styles.words}>
        <p>{text}</p>
        {children && <div className={styles.content}>{children}</div>}
      </div>
    </div>
  );
}
