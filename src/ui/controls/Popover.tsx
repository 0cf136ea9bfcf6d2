import { type KeyboardEvent, type ReactNode, type ToggleEvent, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { isBack, isForOthers } from '../focus';
import styles from './Popover.module.css';

interface PopoverProps {
  id: string;
  role: 'menu' | 'listbox';
  label: string;
  /** Opens at the side of its button, as a menu in a menu does. */
  isBeside?: boolean;
  hasSeveral?: boolean;
  className?: string;
  /** Its lines, made when it opens. */
  children(close: () => void): ReactNode;
}

/** What ties a button to the popover that it opens, and the popover to its place. */
export const opens = (id: string, role: PopoverProps['role']) => ({
  popoverTarget: id,
  'aria-haspopup': role,
  style: { anchorName: `--${id}` },
});

/** A list that opens at a button, over everything else. The line that is chosen gets the focus, else the first. */
export function Popover({ id, role, label, isBeside, hasSeveral, className = '', children }: PopoverProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const close = () => ref.current?.hidePopover();
  useEffect(() => {
    if (isOpen && !isBeside) return guardBeside(ref.current!);
  }, [isOpen, isBeside]);
  useEffect(() => {
    if (isOpen && !isBeside) return closeOutOfSight(ref.current!);
  }, [isOpen, isBeside]);

  // React tells of the popovers inside too.
  const prepare = ({ newState, target, currentTarget }: ToggleEvent) => {
    if (target !== currentTarget) return;
    if (newState === 'open')
      flushSync(() => setIsOpen(true)); // it is measured next
    else if (isBeside && ref.current!.contains(document.activeElement))
      // The browser gives the focus back for the outermost one only.
      document.querySelector<HTMLElement>(`[popovertarget="${id}"]`)?.focus();
  };
  const follow = ({ newState, target, currentTarget }: ToggleEvent) => {
    if (target !== currentTarget) return;
    if (newState === 'closed') return setIsOpen(false);
    const lines = linesOf(ref.current!);
    if (lines.includes(document.activeElement as HTMLButtonElement)) return; // a key was quicker than this notice
    (lines.find(line => line.ariaChecked === 'true' || line.ariaSelected === 'true') ?? lines[0])?.focus();
  };
  const hearKey = (event: KeyboardEvent<HTMLElement>) => {
    if (isForOthers(event)) return;
    const isWayOut = isBeside && event.key === (isLeftToRight(event.currentTarget) ? 'ArrowLeft' : 'ArrowRight');
    if (isBack(event) || event.key === 'Tab' || isWayOut) close();
    else if (!focusByLetter(linesOf(event.currentTarget), event.key)) return;
    event.preventDefault();
  };
  const meaning = { role, 'aria-label': label, 'aria-multiselectable': hasSeveral };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: its role makes it interactive
    <div
      ref={ref}
      id={id}
      popover="auto"
      {...meaning}
      tabIndex={-1}
      data-area={id}
      className={`${styles.popover} ${isBeside ? styles.beside : ''} ${className}`}
      style={{ positionAnchor: `--${id}` }}
      onBeforeToggle={prepare}
      onToggle={follow}
      onKeyDown={hearKey}
    >
      {isOpen && children(close)}
    </div>
  );
}

export const isLeftToRight = (element: Element) => element.matches(':dir(ltr)');

/** Whoever presses beside an open list closes it, and nothing more. Only the way to another list is free. */
function guardBeside(popover: HTMLElement): () => void {
  const hearPress = ({ target, pointerId, button }: PointerEvent) => {
    if (button !== 0) return; // no click follows
    if (popover.contains(target as Node) || (target as Element).closest('[popovertarget]')) return;
    if ((target as Element).closest('[data-scroll-bar]')) return popover.hidePopover(); // the browser doesn't, nor does a click follow
    const hearClick = (event: PointerEvent) => {
      if (event.pointerId !== pointerId) return; // that press has become a movement
      event.preventDefault();
      event.stopPropagation();
    };
    window.addEventListener('click', hearClick, { capture: true, once: true }); // the list has closed by then
  };
  window.addEventListener('pointerdown', hearPress, true);
  return () => window.removeEventListener('pointerdown', hearPress, true);
}

/** The browser only hides a list whose button is scrolled away: the next press would do nothing but close it. */
function closeOutOfSight(popover: HTMLElement): () => void {
  const watch = new IntersectionObserver(notices => notices.at(-1)!.isIntersecting || popover.hidePopover());
  watch.observe(popover.previousElementSibling!);
  return () => watch.disconnect();
}

const linesOf = (popover: HTMLElement) => [...popover.querySelectorAll<HTMLElement>('button')];

/** Moves to the next line that begins with it. */
function focusByLetter(lines: HTMLElement[], letter: string): boolean {
  if (letter.length !== 1 || letter === ' ') return false;
  const at = lines.indexOf(document.activeElement as HTMLElement) + 1;
  const next = [...lines.slice(at), ...lines.slice(0, at)].find(line =>
    line.textContent
      .replace(/^[\p{Co}\s]+/u, '')
      .toLowerCase()
      .startsWith(letter.toLowerCase()),
  ); // icons are letters too
  next?.focus();
  return next !== undefined;
}
