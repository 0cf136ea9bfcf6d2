import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { texts } from '../../l10n';
import { Icon, type IconName } from '../Icon';
import { Button } from './Button';
import { IconButton } from './IconButton';
import styles from './Notice.module.css';

const ICONS: Record<NoticeProps['kind'], IconName> = {
  info: 'info',
  success: 'check_circle',
  warning: 'warning',
  error: 'error',
};

interface NoticeProps {
  kind: 'info' | 'success' | 'warning' | 'error';
  /** After which time it goes by itself; a ring shows how much is left. */
  durationMs?: number;
  isDismissible?: boolean;
  onRetry?(): unknown;
  /** The user has closed it. */
  onClose?(): void;
  /** Its time is over, also where the user had closed it before. */
  onDismissed?(): void;
  children: ReactNode;
}

/** A message that stands inside a page, beside what it is about. */
export function Notice({ kind, durationMs, isDismissible, onRetry, onClose, onDismissed, children }: NoticeProps) {
  const [isVisible, setIsVisible] = useState(true);
  const end = useEffectEvent(() => {
    setIsVisible(false);
    onDismissed?.();
  });
  useEffect(() => {
    if (durationMs === undefined) return;
    const timer = setTimeout(end, durationMs);
    return () => clearTimeout(timer);
  }, [durationMs]);
  if (!isVisible) return null;

  const close = () => {
    onClose?.();
    setIsVisible(false);
  };
  return (
    <div className={`${styles.notice} ${styles[kind]}`} role={kind === 'error' ? 'alert' : 'status'}>
      <Icon name={ICONS[kind]} className={styles.icon} />
      <div className={styles.text}>{children}</div>
      {onRetry && (
        <Button kind="text" className={styles.retry} onClick={onRetry}>
          {texts.retry}
        </Button>
      )}
      {(durationMs !== undefined || isDismissible) && (
        <div className={styles.end}>
          {durationMs !== undefined && (
            <svg
              className={styles.ring}
              viewBox="0 0 20 20"
              aria-hidden="true"
              style={{ animationDuration: `${durationMs}ms` }}
            >
              <circle cx="10" cy="10" r="9" pathLength="1" />
            </svg>
          )}
          {isDismissible && <IconButton icon="close" label={texts.close} className={styles.close} onClick={close} />}
        </div>
      )}
    </div>
  );
}
