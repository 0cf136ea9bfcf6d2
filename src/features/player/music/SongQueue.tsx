import { useAtom, useAtomValue } from 'jotai';
import { type KeyboardEvent, useEffect, useEffectEvent, useRef } from 'react';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { isBack } from '../../../ui/focus';
import { QueueList } from '../panels/queue/QueueList';
import { QueueSummary } from '../panels/queue/QueueSummary';
import { isQueueOpenAtom } from './isQueueOpenAtom';
import { MixButton } from './MixButton';
import styles from './SongQueue.module.css';

/** All that plays and waits: beside the cover, or a sheet that is drawn up over it. */
export function SongQueue() {
  const { queue, currentItemIndex = 0 } = useAtomValue(playback.stateAtom);
  const [isOpen, setOpen] = useAtom(isQueueOpenAtom);
  const handle = useRef<HTMLButtonElement>(null);
  const view = useRef<HTMLDivElement>(null);
  const showCurrent = useEffectEvent(() => {
    const list = view.current!.querySelector('ol')!;
    if (list.matches(':focus-within, :hover')) return; // the user is somewhere in it
    view.current!.scrollTop = list.offsetTop + (currentItemIndex / queue.length) * list.offsetHeight;
  });
  useEffect(() => showCurrent(), [isOpen, currentItemIndex]);
  const stepBack = (event: KeyboardEvent) => {
    if (!isBack(event) || event.defaultPrevented || !isOpen || !handle.current!.checkVisibility()) return;
    event.preventDefault(); // the player stays
    setOpen(false);
  };
  return (
    <section className={styles.queue} aria-label={texts.queue} data-column="" onKeyUp={stepBack}>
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
        <QueueList entries={queue} current={currentItemIndex} onPlay={playback.playAt} onMove={playback.moveEntry} />
      </div>
    </section>
  );
}
