import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react';
import { playback } from '../../playback/playback';
import type { OpenBook } from '../../playback/targets/createBookReader';
import { Announcement } from '../../ui/controls/Announcement';
import { bookmark, isBack } from '../../ui/focus';
import styles from './BookScreen.module.css';
import { BookView } from './BookView';

const close = () => void playback.close();

/** Over all pages. */
export function BookScreen({ opened }: { opened: OpenBook }) {
  const dialog = useRef<HTMLDialogElement>(null);
  const [attempt, setAttempt] = useState(0);

  useLayoutEffect(() => {
    const element = dialog.current!;
    const giveFocusBack = bookmark();
    element.showModal();
    element.addEventListener('close', close); // a browser does so by itself at the second Back of a phone
    return () => {
      element.removeEventListener('close', close);
      element.close();
      giveFocusBack();
    };
  }, []);

  const hearKey = (event: KeyboardEvent) => {
    if (event.defaultPrevented || !isBack(event)) return;
    event.preventDefault();
    close();
  };
  return (
    <dialog
      ref={dialog}
      className={styles.screen}
      aria-label={opened.entry.title}
      tabIndex={-1}
      data-book=""
      onCancel={event => event.target === event.currentTarget && event.preventDefault()} // not the panels inside
      onKeyDown={hearKey}
    >
      <Announcement />
      <BookView key={attempt} opened={opened} onRetry={() => setAttempt(attempt + 1)} onLeave={close} />
    </dialog>
  );
}
