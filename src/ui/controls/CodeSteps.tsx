import type { ReactNode } from 'react';
import styles from './CodeSteps.module.css';
import { InstructionStep } from './InstructionStep';
import { QrCode } from './QrCode';

interface CodeStepsProps {
  /** What the user does elsewhere, and what each step needs. */
  steps: { text: string; content?: ReactNode }[];
  /** Where they do it. */
  address: string;
  onOpenAddress?(): void;
  /** Below the picture. */
  children?: ReactNode;
}

/** How to say yes on another device: the first step leads there, by a link or a picture for its camera. */
export function CodeSteps({ steps, address, onOpenAddress, children }: CodeStepsProps) {
  return (
    <div className={styles.columns}>
      <ol className={styles.steps}>
        {steps.map(({ text, content }, index) => (
          <li key={text}>
            <InstructionStep number={index + 1} text={text}>
              {index > 0 ? (
                content
              ) : (
                <a
                  href={address}
                  target="_blank"
                  rel="noreferrer"
                  className={styles.link}
                  onClick={event => {
                    if (!onOpenAddress) return;
                    event.preventDefault();
                    onOpenAddress();
                  }}
                >
                  {address}
                </a>
              )}
            </InstructionStep>
          </li>
        ))}
      </ol>
      <div className={styles.picture}>
        <QrCode text={address} />
        {children}
      </div>
    </div>
  );
}

/** What the user types elsewhere. */
export const ShownCode = ({ code }: { code?: string }) => <output className={styles.code}>{code}</output>;
