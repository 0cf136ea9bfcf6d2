import { type KeyboardEvent, type ReactNode, type SyntheticEvent, useId, useLayoutEffect, useRef } from 'react';
import { texts } from '../../l10n';
import { bookmark, enterAt, focusInDirection, isBack } from '../focus';
import { Announcement } from './Announcement';
import { IconButton } from './IconButton';
import styles from './Modal.module.css';
import { useDragAway } from './useDragAway';

/** A function gets what closes it. */
type Part = ReactNode | ((close: () => void) => ReactNode);

export interface ModalProps {
  /** Stands on top and names it for screen readers. */
  title?: string;
  /** Says more, right below the title. */
  subtitle?: ReactNode;
  /** Names it where there is no title. */
  label?: string;
  /** The id of the text that says more about it. */
  describedBy?: string;
  /** Runs across its top. */
  image?: ReactNode;
  /** Where it has several steps: leads to the one before. */
  onBack?(): void;
  /** What can be done with it. Stays in sight while the rest scrolls. */
  footer?: Part;
  /**
   * A dialog asks a question or offers a handful of choices, a sheet holds a list or a long form, and a panel lies beside
   * something that goes on. On a phone, dialogs and sheets rise from the lower edge.
   */
  placement?: 'middle' | 'dialog' | 'sheet' | 'panel' | 'drawer';
  /** How dark the page behind it gets. */
  shade?: 'full' | 'slight' | 'clear';
  /** Whether a press beside it closes it, or only its button. Back always does. */
  isDismissible?: boolean | 'byButton';
  /** Changes when other controls come, the first of which then gets the focus. */
  step?: unknown;
  className?: string;
  /** Called once it is gone, however it was closed. */
  onClose(): void;
  children?: Part;
}

/**
 * Lies over the page, which can't be reached until it is gone. What has "data-first" gets the focus, and whoever comes to the
 * footer by keys stands first on what has "data-answer".
 */
export function Modal({
  title,
  subtitle,
  label,
  describedBy,
  image,
  onBack,
  footer,
  placement = 'dialog',
  shade = 'full',
  isDismissible = true,
  step,
  className = '',
  onClose,
  children,
}: ModalProps) {
  const ref = useRef<HTMLDialogElement>(null);
  const titleId = useId();
  const close = () => ref.current?.close();
  const drag = useDragAway(ref, close);
  const fill = (part: Part) => (typeof part === 'function' ? part(close) : part);
  const hasCloseButton = isDismissible && title && !(placement === 'dialog' && footer);

  useLayoutEffect(() => {
    const dialog = ref.current!;
    const giveFocusBack = bookmark();
    const repairFocus = () => {
      if (document.activeElement === document.body) giveFocusBack(); // what had it is gone
    };
    dialog.showModal();
    dialog.addEventListener('close', repairFocus);
    return () => {
      dialog.removeEventListener('close', repairFocus);
      if (!dialog.open) return;
      dialog.close();
      repairFocus();
    };
  }, []);

  useLayoutEffect(() => {
    if (!focusFirst(ref.current!)) ref.current!.focus(); // for the keys that scroll
  }, [step]);

  const tellWhenGone = async ({ target, currentTarget }: SyntheticEvent) => {
    if (target !== currentTarget) return; // React tells of the dialogs inside too
    await Promise.allSettled(ref.current!.getAnimations().map(({ finished }) => finished));
    onClose();
  };
  const hearKey = (event: KeyboardEvent<HTMLDialogElement>) => {
    if (event.defaultPrevented) return;
    const dialog = event.currentTarget;
    const direction = ({ ArrowUp: 'up', ArrowDown: 'down' } as const)[event.key];
    // Beside a film there is nothing to reach in a panel of words, only out of it.
    const leavesWords = placement === 'panel' && event.target === dialog && /^Arrow(Left|Right)$/.test(event.key);
    if (isBack(event) || leavesWords) (onBack ?? close)();
    else if (!direction || !canLeave(event.target as HTMLElement, dialog)) return;
    else {
      const hasMoved = event.target === dialog ? focusFirst(dialog) : focusInDirection(direction, event.repeat);
      if (!hasMoved) scrollByHalf(dialog, direction === 'up' ? -1 : 1); // there is only text
    }
    event.preventDefault();
  };
  return (
    <dialog
      ref={ref}
      className={`${styles.modal} ${styles[placement]} ${styles[shade]} ${className}`}
      tabIndex={-1} // a press on its words leaves the focus here, so that Back still reaches it
      data-area={titleId}
      aria-labelledby={title ? titleId : undefined}
      aria-label={label}
      aria-describedby={describedBy}
      closedby={isDismissible === true ? 'any' : 'closerequest'}
      onClose={tellWhenGone}
      onKeyDown={hearKey}
    >
      <Announcement />
      {image}
      <header className={styles.header} {...(isDismissible === true && drag)}>
        {isDismissible === true && !image && <span className={styles.handle} />}
        {onBack && (
          <IconButton icon="arrow_back" label={texts.back} className={styles.back} data-skip="" onClick={onBack} />
        )}
        {title && (
          <div className={styles.words}>
            <h2 id={titleId} className={styles.title}>
              {title}
            </h2>
            {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
          </div>
        )}
        {hasCloseButton && (
          <IconButton icon="close" label={texts.close} className={styles.close} data-skip="" onClick={close} />
        )}
      </header>
      <div className={styles.body}>{fill(children)}</div>
      {footer && (
        // biome-ignore lint/a11y/noStaticElementInteractions: it only leads whoever has made their choices past "Cancel"
        <footer className={styles.footer} onFocus={enterAt('[data-answer]')}>
          {fill(footer)}
        </footer>
      )}
    </dialog>
  );
}

/** Not what needs the keys for itself, nor what an area inside leads on from. */
const canLeave = (element: HTMLElement, dialog: HTMLDialogElement) =>
  element.closest('[data-area]') === dialog && !element.matches('input, textarea, select');

function focusFirst(dialog: HTMLDialogElement): boolean {
  const control =
    dialog.querySelector<HTMLElement>(':is([data-first], [data-first] *):is(button, a[href], input, textarea)') ??
    dialog.querySelector(':is(button, a[href], input, textarea):not(:disabled, [data-skip])');
  control?.focus({ preventScroll: control.closest('footer') !== null }); // the words before it are to be read first
  return control !== null;
}

const scrollByHalf = (dialog: HTMLDialogElement, direction: 1 | -1) =>
  dialog.scrollBy({ top: (direction * dialog.clientHeight) / 2, behavior: 'smooth' });
