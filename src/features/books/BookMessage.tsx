import { useLayoutEffect, useRef } from 'react';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { Icon } from '../../ui/Icon';
import styles from './BookMessage.module.css';

interface BookMessageProps {
  title: string;
  /** What the user may want to know or do. */
  text?: string;
  onRetry?(): void;
  onLeave(): void;
}

/** In place of a book that isn't shown. */
export function BookMessage({ title, text, onRetry, onLeave }: BookMessageProps) {
  const first = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => first.current!.querySelector('button')!.focus(), []);
  return (
    <div className={styles.message} role="alert">
      <Icon name="menu_book" className={styles.icon} />
      <h2 className={styles.title}>{title}</h2>
      {text && <p className={styles.text}>{text}</p>}
      <div ref={first} className={styles.buttons}>
        {onRetry && (
          <Button kind="tonal" onClick={onRetry}>
            {texts.retry}
          </Button>
        )}
        <Button kind={onRetry ? 'text' : 'tonal'} onClick={onLeave}>
          {texts.back}
        </Button>
      </div>
    </div>
  );
}
