import { type ComponentProps, useEffect, useId, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { Icon, type IconName } from '../Icon';
import { IconButton } from './IconButton';
import { Labelled } from './Labelled';
import styles from './TextField.module.css';
import { useEngagement } from './useEngagement';

interface TextFieldProps extends ComponentProps<'input'> {
  label: string;
  /** Stands before the text and in place of the label, where nobody needs that: in a search. */
  icon?: IconName;
  /** What is wrong with the text, shown under it. */
  error?: string;
  /** For several lines. */
  isLong?: boolean;
}

/** A text that the user writes. Takes what a form library hands to an input. */
export function TextField({ label, icon, error, isLong, type, className = '', ...input }: TextFieldProps) {
  const id = useId();
  const errorId = `${id}-error`;
  const [isShown, setIsShown] = useState(false);
  const engagement = useEngagement(input);
  const told = useRef<HTMLParagraphElement>(null);
  useEffect(() => {
    if (error) told.current!.scrollIntoView({ block: 'nearest' }); // the focus brings only the field itself into sight
  }, [error]);
  const isPassword = type === 'password';
  const isIdle = 'data-idle' in engagement;
  const Field = (isLong ? 'textarea' : 'input') as 'input'; // they take the same
  const box = (
    <>
      <div className={styles.box}>
        {icon && <Icon name={icon} className={styles.icon} />}
        <Field
          id={id}
          type={isPassword && isShown ? 'text' : type}
          className={`${styles.input} ${isLong ? styles.long : ''} ${isIdle ? styles.idle : ''}`}
          aria-label={icon && label}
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
      <p ref={told} id={errorId} role="status" className={error && styles.error}>
        {error && <Icon name="error" className={styles.errorIcon} />}
        {error}
      </p>
    </>
  );
  if (icon) return <div className={className}>{box}</div>;
  return (
    <Labelled label={label} htmlFor={id} className={className}>
      {box}
    </Labelled>
  );
}
