import { type ComponentProps, useId, useState } from 'react';
import { texts } from '../../l10n';
import { IconButton } from './IconButton';
import { Labelled } from './Labelled';
import styles from './TextField.module.css';
import { useEngagement } from './useEngagement';

interface TextFieldProps extends ComponentProps<'input'> {
  label: string;
  /** What is wrong with the text, shown under it. */
  error?: string;
  /** Its label stands above it, as beside selects. */
  isFilled?: boolean;
}

/** One line of text. Takes what a form library hands to an input. */
export function TextField({ label, error, isFilled, type, className, ...input }: TextFieldProps) {
  const id = useId();
  const errorId = `${id}-error`;
  const [isShown, setIsShown] = useState(false);
  const engagement = useEngagement(input);
  const isPassword = type === 'password';
  const line = (
    <div className={styles.line}>
      <input
        id={id}
        type={isPassword && isShown ? 'text' : type}
        className={styles.input}
        aria-invalid={error ? true : undefined}
        aria-describedby={error ? errorId : undefined}
        {...input}
        {...engagement}
      />
      {isPassword && (
        <IconButton
          icon={isShown ? 'visibility_off' : 'visibility'}
          label={isShown ? texts.hidePassword : texts.showPassword}
          className={styles.end}
          disabled={input.disabled}
          onClick={() => setIsShown(!isShown)}
        />
      )}
    </div>
  );
  if (isFilled) {
    return (
      <Labelled label={label} htmlFor={id} className={className}>
        <div className={`${styles.field} ${styles.filled}`}>{line}</div>
      </Labelled>
    );
  }
  return (
    <div className={className}>
      <fieldset role="presentation" className={`${styles.field} ${error ? styles.wrong : ''}`}>
        <legend className={styles.label}>
          <label htmlFor={id}>{label}</label>
        </legend>
        {line}
      </fieldset>
      <p id={errorId} className={error && styles.error} role="status">
        {error}
      </p>
    </div>
  );
}
