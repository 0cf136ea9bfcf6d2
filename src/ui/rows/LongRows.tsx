import {
  type ComponentProps,
  type CSSProperties,
  type ReactNode,
  type RefObject,
  startTransition,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import styles from './LongRows.module.css';
import { scrollerOf } from './scrollerOf';

/** Kept ready beyond both edges of the view, so that no scroll shows an empty place and the arrow keys find the next. */
const SPARE_ROWS = 4;
/** They come and go together, so that not each row that passes costs a frame its time. */
const ROWS_AT_ONCE = 4;

type Range = readonly [first: number, last: number];

interface LongRowsProps extends Omit<ComponentProps<'ol'>, 'children'> {
  ref: RefObject<HTMLOListElement | null>;
  length: number;
  /** The list opens there, and then stays where the user goes. Without it, it opens where its page does. */
  start?: number;
  /** Stays in the page wherever the user scrolls, with its neighbours: what has the focus, or moves. */
  kept?: number;
  /** The titles have two lines. "--high-row" is for rows that need another height then. */
  isHigh?: boolean;
  /** Tells which rows are in view, for lists that load them there. */
  onLook?(first: number, last: number): void;
  /** Draws the rows that belong in the page, each with `placeRow`. */
  children(places: readonly number[]): ReactNode;
}

/** A list of any length, whose rows are in the page only where the user looks. */
export function LongRows({ length, start, kept = -1, isHigh, onLook, children, ...list }: LongRowsProps) {
  const [first, last] = useRowsInView(list.ref, length, start);
  useEffect(() => onLook?.(first, last), [onLook, first, last]);
  const places = new Set<number>();
  for (let place = first - SPARE_ROWS; place <= last + SPARE_ROWS; place++) places.add(place);
  if (kept >= 0) for (const place of [kept - 1, kept, kept + 1]) places.add(place);
  return (
    <ol
      className={`${styles.list} ${isHigh ? styles.high : ''}`}
      style={{ '--length': length, '--digits': String(length).length } as CSSProperties}
      {...list}
    >
      {children([...places].filter(place => place >= 0 && place < length).sort((a, b) => a - b))}
    </ol>
  );
}

function useRowsInView(list: RefObject<HTMLElement | null>, length: number, start?: number): Range {
  const [inView, setInView] = useState<Range>([start ?? 0, start ?? 0]);
  const isNew = useRef(true); // also when its page is shown again, it isn't
  const look = useEffectEvent(() => {
    const view = scrollerOf(list.current!).getBoundingClientRect();
    const { top, height } = list.current!.getBoundingClientRect();
    if (height === 0) return; // nobody sees it yet
    const groupAt = (y: number) => Math.floor(((y - top) / height) * (length / ROWS_AT_ONCE));
    const [first, last] = [groupAt(view.top) * ROWS_AT_ONCE, (groupAt(view.bottom) + 1) * ROWS_AT_ONCE - 1];
    setInView(old => (old[0] === first && old[1] === last ? old : [first, last]));
  });
  const begin = useEffectEvent((scroller: HTMLElement) => {
    if (start === undefined) return;
    const { offsetTop, offsetHeight } = list.current!;
    const top = offsetTop + (start / length) * offsetHeight;
    const isInView = top >= scroller.scrollTop && top <= scroller.scrollTop + scroller.clientHeight / 2;
    if (!isInView) scroller.scrollTop = top - scroller.clientHeight / 4;
  });
  useLayoutEffect(() => {
    const element = list.current!;
    const scroller = scrollerOf(element);
    const observer = new ResizeObserver(() => {
      if (isNew.current && element.offsetHeight > 0) {
        isNew.current = false;
        begin(scroller);
      }
      const isSeen = element.checkVisibility({ visibilityProperty: true });
      if (isSeen)
        flushSync(look); // before it is painted
      else startTransition(look); // no frame waits for it
    });
    for (const each of [element, scroller]) observer.observe(each);
    scroller.addEventListener('scroll', look, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', look);
    };
  }, [list]);
  return inView;
}
