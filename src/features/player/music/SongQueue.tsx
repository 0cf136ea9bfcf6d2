import { useAtom, useAtomValue } from 'jotai';
import {
  type KeyboardEvent,
  type RefObject,
  startTransition,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { isBack } from '../../../ui/focus';
import { QueueList } from '../panels/queue/QueueList';
import { QueueSummary } from '../panels/queue/QueueSummary';
import { isQueueOpenAtom } from './isQueueOpenAtom';
import { MixButton } from './MixButton';
import styles from './SongQueue.module.css';

/** By then the player has come to its place. */
const ROWS_COME_AFTER_MS = 1500;

/** All that plays and waits: beside the cover, or a sheet that is drawn up over it. */
export function SongQueue() {
  const { queue, currentItemIndex = 0 } = useAtomValue(playback.stateAtom);
  const [isOpen, setOpen] = useAtom(isQueueOpenAtom);
  const handle = useRef<HTMLButtonElement>(null);
  const view = useRef<HTMLDivElement>(null);
  const hasRows = useRows(isOpen, handle);
  const showCurrent = useEffectEvent(() => {
    const list = view.current!.querySelector('ol');
    if (!list || list.matches(':focus-within, :hover')) return; // the user is somewhere in it
    view.current!.scrollTop = list.offsetTop + (currentItemIndex / queue.length) * list.offsetHeight;
  });
  useEffect(() => showCurrent(), [isOpen, currentItemIndex]);
  useEffect(() => {
    if (!isOpen || !hasRows) return;
    const focusFirst = () => view.current!.querySelector<HTMLElement>('[data-first] [data-key]')?.focus();
    const frame = requestAnimationFrame(focusFirst); // by then the rows in view are there
    return () => cancelAnimationFrame(frame);
  }, [isOpen, hasRows]);
  const stepBack = (event: KeyboardEvent) => {
    if (!isBack(event) || event.defaultPrevented || !isOpen || !handle.current!.checkVisibility()) return;
    event.preventDefault(); // the player stays
    setOpen(false);
  };
  return (
    <section
      className={`${styles.queue} ${isOpen ? '' : styles.closed}`}
      aria-label={texts.queue}
      data-column=""
      onKeyUp={stepBack}
    >
      <button
        ref={handle}
        type="button"
        className={styles.handle}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {isOpen ? texts.queue : texts.swipeUpToViewQueue}
      </button>
      <header className={styles.about}>
        <p>
          <QueueSummary />
        </p>
        <MixButton />
      </header>
      <div ref={view} className={styles.view} data-scroller="">
        {hasRows && (
          <QueueList entries={queue} current={currentItemIndex} onPlay={playback.goTo} onMove={playback.moveEntry} />
        )}
      </div>
    </section>
  );
}

/** Rows that nobody sees yet would hold up the player while it comes in. */
function useRows(isOpen: boolean, handle: RefObject<HTMLElement | null>): boolean {
  const [hasRows, setRows] = useState(false);
  useEffect(() => {
    if (hasRows) return;
    const isSeen = isOpen || !handle.current!.checkVisibility(); // without a handle it stands beside the cover
    if (isSeen) return startTransition(() => setRows(true));
    const timer = setTimeout(setRows, ROWS_COME_AFTER_MS, true);
    return () => clearTimeout(timer);
  }, [hasRows, isOpen, handle]);
  return hasRows;
}
