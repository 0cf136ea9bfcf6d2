import type { ReactNode } from 'react';
import styles from './Labelled.module.css';

interface LabelledProps {
  label: string;
  /** The control that it names, or the name itself for a control that takes it by "aria-labelledby". */
  htmlFor?: string;
  id?: string;
  /** Beside the label, such as an icon that explains it. */
  end?: ReactNode;
  className?: string;
  children: ReactNode;
}

/** A control with its label above. */
export function Labelled({ label, htmlFor, id, end, className = '', children }: LabelledProps) {
  return (
    <div className={`${styles.labelled} ${className}`}>
      <div className={styles.line}>
        <label id={id} htmlFor={htmlFor}>
          {label}
        </label>
        {end}
      </div>
      {children}
    </div>
  );
}
