import { type KeyboardEvent, useId, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { Announcement } from '../controls/Announcement';
import { Button } from '../controls/Button';
import { bookmark, isBack, isSelect } from '../focus';
import { isStill } from '../isStill';
import styles from './Tour.module.css';

export interface TourStop {
  /** The "data-tour" of the view that it is about. */
  at: string;
  title: string;
  text: string;
  /** For a view that is round itself. */
  isRound?: boolean;
  /** For a view that the stop before it brings up. */
  comesLater?: boolean;
  /** Called when its turn comes, and when the next one's has. */
  onShow?(): void;
  onLeave?(): void;
}

export const findStop = (at: string): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>(`[data-tour="${at}"]`)].find(view => view.checkVisibility());

/** Lights up one view after another and says what it is for. Any press goes on, Back ends it. */
export function Tour({ stops, onEnd }: { stops: readonly TourStop[]; onEnd(): void }) {
  const dialog = useRef<HTMLDialogElement>(null);
  const light = useRef<HTMLDivElement>(null);
  const [index, setIndex] = useState(0);
  const id = useId();
  const { at, title, text, isRound, onShow, onLeave } = stops[index]!;
  const isLast = index === stops.length - 1;

  useLayoutEffect(() => {
    const giveFocusBack = bookmark();
    dialog.current!.showModal();
    return () => void giveFocusBack();
  }, []);
  useLayoutEffect(() => {
    onShow?.();
    const bringIntoView = () =>
      findStop(at)?.scrollIntoView({ block: 'nearest', behavior: isStill() ? 'instant' : 'smooth' });
    bringIntoView();
    window.addEventListener('resize', bringIntoView); // such as when a phone is turned
    return () => {
      window.removeEventListener('resize', bringIntoView);
      onLeave?.();
    };
  }, [at, onShow, onLeave]);
  useLayoutEffect(() => follow(at, light.current!), [at]);

  const goOn = () => (isLast ? dialog.current!.close() : setIndex(index + 1));
  const hearKey = (event: KeyboardEvent) => {
    if (isBack(event)) dialog.current!.close();
    else if (isSelect(event) && !event.repeat) goOn();
    else return;
    event.preventDefault();
  };
  return (
    <dialog
      ref={dialog}
      className={styles.tour}
      data-area={id}
      aria-labelledby={`${id}title`}
      aria-describedby={`${id}text`}
      onClose={onEnd}
      onClick={goOn}
      onKeyDown={hearKey}
    >
      <Announcement />
      <div ref={light} className={`${styles.light} ${isRound ? styles.round : ''}`} />
      <div key={at} className={styles.bubble}>
        <h2 id={`${id}title`} className={styles.title}>
          {title}
        </h2>
        <p id={`${id}text`}>{text}</p>
        <Button kind="text" className={styles.next} autoFocus>
          {isLast ? texts.done : texts.next}
        </Button>
      </div>
    </dialog>
  );
}

/** Keeps the light on the view, wherever the page moves it. */
function follow(at: string, light: HTMLElement): () => void {
  let frame: number;
  const move = () => {
    const box = findStop(at)?.getBoundingClientRect();
    if (box) {
      light.style.translate = `${box.left}px ${box.top}px`;
      light.style.width = `${box.width}px`;
      light.style.height = `${box.height}px`;
    }
    frame = requestAnimationFrame(move);
  };
  move();
  return () => cancelAnimationFrame(frame);
}
