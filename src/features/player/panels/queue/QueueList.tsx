import { type CSSProperties, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { texts } from '../../../../l10n';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { entryAt } from './entryAt';
import styles from './QueueList.module.css';
import { QueueRow } from './QueueRow';
import { scrollerOf } from './scrollerOf';
import { useEntryMove } from './useEntryMove';

/** Kept ready beyond both edges of the view, so that no scroll shows an empty place and the arrow keys find the next. */
const SPARE_ROWS = 4;
/** They come and go together, so that not each row that passes costs a frame its time. */
const ROWS_AT_ONCE = 4;

type Range = readonly [first: number, last: number];

interface QueueListProps {
  entries: readonly QueueEntry[];
  /** The index of the entry that plays. */
  current?: number;
  onPlay(index: number): unknown;
  /** `to` is its place afterwards. */
  onMove(from: number, to: number): void;
}

/** All that plays and waits. Of a long queue, only the rows in view are in the page. */
export function QueueList({ entries, current = 0, onPlay, onMove }: QueueListProps) {
  const list = useRef<HTMLOListElement>(null);
  const { length } = entries;
  const { move, handleOf } = useEntryMove(list, length, onMove);
  const [[first, last], setInView] = useState<Range>([current, current]);
  const [focusedKey, setFocusedKey] = useState<string>();
  useRowsInView(list, length, current, setInView);
  useLayoutEffect(() => {
    if (move) list.current!.querySelector('[data-held]')?.scrollIntoView({ block: 'nearest' });
  }, [move]);

  // What has the focus stays in the page, wherever the user scrolls, and so does what moves.
  const places = new Set([move?.to ?? entries.findIndex(({ key }) => key === focusedKey)]);
  for (let place = first - SPARE_ROWS; place <= last + SPARE_ROWS; place++) places.add(place);
  const rows = [...places]
    .filter(place => place >= 0 && place < length)
    .map(place => ({ place, index: move ? entryAt(place, move) : place }))
    .sort((a, b) => a.index - b.index); // an element that changes its place in the page would lose the pointer
  const playing = entries[current];
  return (
    <ol
      ref={list}
      className={`${styles.list} ${playing?.isVideo ? styles.films : ''}`}
      style={{ '--length': length } as CSSProperties}
      aria-label={texts.queue}
    >
      {rows.map(({ place, index }) => {
        const entry = entries[index]!;
        return (
          <QueueRow
            key={entry.key}
            entry={entry}
            playing={playing}
            number={place + 1}
            isDragged={move?.from === index}
            isFirst={index === Math.min(current + 1, length - 1)}
            handle={handleOf(index)}
            onOpen={() => onPlay(index)}
            className={styles.row}
            style={{ '--place': place } as CSSProperties}
            aria-posinset={place + 1}
            aria-setsize={length}
            onFocus={() => setFocusedKey(entry.key)}
          />
        );
      })}
    </ol>
  );
}

/** It opens at the entry that plays, and then stays where the user goes. */
function useRowsInView(
  list: { current: HTMLElement | null },
  length: number,
  current: number,
  tell: (change: (old: Range) => Range) => void,
): void {
  const look = useEffectEvent(() => {
    const view = scrollerOf(list.current!).getBoundingClientRect();
    const { top, height } = list.current!.getBoundingClientRect();
    if (height === 0) return; // nobody sees it yet
    const groupAt = (y: number) => Math.floor(((y - top) / height) * (length / ROWS_AT_ONCE));
    const [first, last] = [groupAt(view.top) * ROWS_AT_ONCE, (groupAt(view.bottom) + 1) * ROWS_AT_ONCE - 1];
    tell(old => (old[0] === first && old[1] === last ? old : [first, last]));
  });
  const begin = useEffectEvent((scroller: HTMLElement) => {
    const { offsetTop, offsetHeight } = list.current!;
    const top = offsetTop + (current / length) * offsetHeight;
    const isInView = top >= scroller.scrollTop && top <= scroller.scrollTop + scroller.clientHeight / 2;
    if (!isInView) scroller.scrollTop = top - scroller.clientHeight / 4;
  });
  useLayoutEffect(() => {
    const element = list.current!;
    const scroller = scrollerOf(element);
    let isNew = true;
    const observer = new ResizeObserver(() => {
      if (isNew && element.offsetHeight > 0) {
        isNew = false;
        begin(scroller);
      }
      flushSync(look); // before it is painted
    });
    for (const each of [element, scroller]) observer.observe(each);
    scroller.addEventListener('scroll', look, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', look);
    };
  }, [list]);
}
