import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Icon } from '../Icon';
import styles from './MessageBar.module.css';
import { useDragAway } from './useDragAway';

export type MessageKind = 'info' | 'success' | 'error';

const ICONS = { info: 'info', success: 'check_circle', error: 'error' } as const;
const SHOWN_FOR_MS = 5000;
/** Browsers take a longer time for none. */
const LONGEST_MS = 2 ** 31 - 1;

interface MessageBarProps {
  text: string;
  kind: MessageKind;
  title?: string;
  shownForMs?: number;
  onEnd(): void;
}

/** Screen readers hear the text elsewhere, as a dialog may lie over the page. */
export function MessageBar({ text, kind, title, shownForMs = SHOWN_FOR_MS, onEnd }: MessageBarProps) {
  const ref = useRef<HTMLDivElement>(null);
  const end = useEffectEvent(onEnd);
  useLayoutEffect(() => ref.current!.showPopover(), []); // above the dialogs that are open
  useEffect(() => {
    const timer = setTimeout(end, Math.min(shownForMs, LONGEST_MS));
    return () => clearTimeout(timer);
  }, [shownForMs]);
  return (
    <div ref={ref} popover="manual" aria-hidden="true" className={styles.message} {...useDragAway(ref, onEnd)}>
      <Icon name={ICONS[kind]} className={`${styles.icon} ${kind === 'error' ? styles.error : ''}`} />
      <div className={styles.words}>
        {title && <b>{title}</b>}
        {text}
      </div>
    </div>
  );
}
