import {
  memo,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { flushSync } from 'react-dom';
import type { LongList } from '../../core/LongList';
import { texts } from '../../l10n';
import { CardPlace } from './CardPlace';
import type { CardShape } from './cardShapes';
import { ListState } from './ListState';
import styles from './PosterGrid.module.css';
import { TabStop } from './TabStop';

/** Rows kept ready beyond both edges of the view, so that no scroll shows an empty place. */
const SPARE_ROWS = 2;
/** Entries are asked for when their rows are so near. */
const ROWS_AHEAD = 4;
/** Shown before anything is known. */
const FIRST_ROWS = 4;

interface PosterGridProps<T> {
  label: string;
  list: LongList<T>;
  keyOf(item: T): string;
  /** Always the same function, so that cards that stay needn't be drawn again. */
  renderCard(item: T): ReactNode;
  shape?: CardShape;
  hasSubtitles?: boolean;
  /** Smaller cards, for lists that are looked through rather than looked at. */
  hasManyColumns?: boolean;
  /** The page opens with something else, which gets the focus then. */
  isBelow?: boolean;
  /** In place of a list without entries. */
  empty: ReactNode;
}

/** A list of any length, as a grid that loads what the user looks at. */
export function PosterGrid<T>({ list, empty, ...grid }: PosterGridProps<T>) {
  const { items, status } = useEntries(list);
  if (items.length === 0 && status === 'loaded') return empty;
  if (items.length === 0 && status === 'failed') {
    return <ListState look="failed" text={texts.couldNotLoadItemsTryAgain} onRetry={() => list.refresh()} />;
  }
  return <Grid {...grid} items={items} onLook={list.look} />;
}

/** Entries that join others may take their time, so that no frame waits for them. A list that starts anew shows at once. */
function useEntries<T>(list: LongList<T>) {
  const latest = useSyncExternalStore(list.subscribe, list.getState);
  const drawn = useDeferredValue(latest);
  return drawn.items[0] === latest.items[0] ? drawn : latest;
}

interface GridProps<T> extends Omit<PosterGridProps<T>, 'list' | 'empty'> {
  /** Those that are absent are shown as places until they come. */
  items: readonly (T | undefined)[];
  /** Tells which entries are in view. */
  onLook(first: number, last: number): void;
}

interface Layout {
  columns: number;
  rowHeight: number;
}

type Range = readonly [first: number, last: number];

/** Only the rows in view are in the page, and those around the focus. */
function Grid<T>({ label, items, onLook, hasManyColumns, ...rowProps }: GridProps<T>) {
  const { keyOf } = rowProps;
  const grid = useRef<HTMLDivElement>(null);
  const [layout, setLayout] = useState<Layout>({ columns: 1, rowHeight: 0 });
  const shownLayout = useRef(layout);
  const { columns, rowHeight } = layout;
  const [inView, setInView] = useState<Range>([0, SPARE_ROWS]);
  const [first, last] = inView;
  // No frame waits for cards that only fly past.
  const [firstDrawn, lastDrawn] = useDeferredValue(inView);
  const [focused, setFocused] = useState(0);
  if (items.length === 0 && focused > 0) setFocused(0); // the list starts anew
  const focusedRow = Math.floor(focused / columns);
  const rows = Math.ceil(items.length / columns) || FIRST_ROWS;

  // A layout effect, because it ends before a hidden page reports its size as zero.
  useLayoutEffect(() => {
    const list = grid.current!;
    const place = list.firstElementChild as HTMLElement;
    // On a page that is shown again, the observer sees what has changed.
    if (shownLayout.current.rowHeight === 0) {
      shownLayout.current = measure(place);
      setLayout(shownLayout.current);
    }
    const observer = new ResizeObserver(() => {
      const old = shownLayout.current;
      const next = measure(place);
      if (next.columns === old.columns && next.rowHeight === old.rowHeight) return;
      const page = pageOf(list);
      const above = scrolledPast(list, page);
      const { scrollTop } = page; // a list that becomes shorter takes it along
      shownLayout.current = next;
      flushSync(() => setLayout(next));
      // With other columns the same cards stay in view.
      if (above <= 0) return;
      page.scrollTop = scrollTop + ((above * old.columns) / old.rowHeight / next.columns) * next.rowHeight - above;
    });
    observer.observe(place);
    return () => observer.disconnect();
  }, []);

  useLayoutEffect(() => {
    const list = grid.current!;
    const page = pageOf(list);
    const update = () => {
      const range = rowsInView(list, page, rowHeight);
      setInView(old => (old[0] === range[0] && old[1] === range[1] ? old : range));
    };
    update();
    page.addEventListener('scroll', update, { passive: true });
    return () => page.removeEventListener('scroll', update);
  }, [rowHeight, rows]);

  // When titles have come or gone above, the same ones stay in view.
  const shownItems = useRef(items);
  useLayoutEffect(() => {
    const old = shownItems.current;
    shownItems.current = items;
    const firstInView = (first + SPARE_ROWS) * columns;
    const anchor = focusedRow >= first && focusedRow <= last ? focused : firstInView;
    const [was, is] = [old[anchor], items[anchor]];
    if (old === items || firstInView <= 0 || !was || (is && keyOf(is) === keyOf(was))) return;
    const index = items.findIndex(item => item && keyOf(item) === keyOf(was));
    if (index < 0) return;
    const page = pageOf(grid.current!);
    page.scrollTop += (Math.floor(index / columns) - Math.floor(anchor / columns)) * rowHeight;
    setInView(rowsInView(grid.current!, page, rowHeight));
    if (anchor === focused) setFocused(index);
  });

  // Each step is another try after a failure.
  useEffect(() => {
    onLook((first - ROWS_AHEAD) * columns, (last + ROWS_AHEAD + 1) * columns - 1);
  }, [onLook, first, last, columns, items]);

  // Keys may run ahead of the server: the title takes over the focus from its place.
  const isFocusedComing = useRef(false);
  useLayoutEffect(() => {
    if (!isFocusedComing.current || !items[focused]) return;
    isFocusedComing.current = false;
    if (document.activeElement !== document.body) return;
    const card = grid.current!.querySelector<HTMLElement>(`[data-index="${focused}"] [data-key]`);
    card?.focus({ preventScroll: true });
  }, [items, focused]);

  const shown = new Set<number>();
  for (let row = first; row <= last; row++) shown.add(row);
  for (let row = focusedRow - 1; row <= focusedRow + 1; row++) shown.add(row);

  return (
    // biome-ignore lint/a11y/useSemanticElements: the rows stand between the list and its entries
    <div
      ref={grid}
      role="list"
      aria-label={label}
      aria-busy={items.length === 0}
      className={`${styles.grid} ${hasManyColumns ? styles.many : ''} ${rowProps.shape === 'thumb' ? styles.wide : ''}`}
      style={{ height: rows * rowHeight || undefined }}
      onFocus={event => {
        const index = Number(event.target.closest<HTMLElement>('[data-index]')?.dataset.index);
        if (Number.isNaN(index)) return;
        isFocusedComing.current = !items[index];
        setFocused(index);
      }}
    >
      <div className={`${styles.row} ${styles.measure}`} aria-hidden>
        <CardPlace shape={rowProps.shape} hasSubtitle={rowProps.hasSubtitles} />
      </div>
      {[...shown]
        .filter(row => row >= 0 && row < rows)
        .sort((a, b) => a - b)
        .map(row => (
          <Row
            key={row}
            {...rowProps}
            {...{ row, columns, rowHeight, items }}
            isFlyingPast={(row < firstDrawn || row > lastDrawn) && Math.abs(row - focusedRow) > 1}
            tabStop={row === focusedRow ? focused : undefined}
          />
        ))}
    </div>
  );
}

interface RowProps<T>
  extends Layout,
    Pick<GridProps<T>, 'items' | 'keyOf' | 'renderCard' | 'shape' | 'hasSubtitles' | 'isBelow'> {
  row: number;
  isFlyingPast: boolean;
  /** The place of the card that the Tab key stops at, if it is in this row. */
  tabStop?: number;
}

const Row = memo(<T,>(props: RowProps<T>) => {
  const { row, columns, rowHeight, items, isFlyingPast, keyOf, renderCard, shape, hasSubtitles, isBelow, tabStop } =
    props;
  return (
    <div className={styles.row} data-line="" style={{ top: row * rowHeight }}>
      {Array.from({ length: columns }, (_, column) => {
        const index = row * columns + column;
        const item = isFlyingPast ? undefined : items[index];
        const isTabStop = index === tabStop;
        const key = item && keyOf(item);
        const isAgain = items.slice(row * columns, index).some(other => other && keyOf(other) === key); // as in a playlist
        if (items.length === 0) return <CardPlace key={column} shape={shape} hasSubtitle={hasSubtitles} />;
        if (index >= items.length) return null;
        return (
          // biome-ignore lint/a11y/useSemanticElements: see the list
          <div
            key={key === undefined || isAgain ? column : key}
            role="listitem"
            data-index={index}
            data-first={(index === 0 && !isBelow) || undefined}
            aria-posinset={index + 1}
            aria-setsize={items.length}
          >
            {item ? (
              <TabStop value={isTabStop}>{renderCard(item)}</TabStop>
            ) : (
              <CardPlace shape={shape} hasSubtitle={hasSubtitles} tabIndex={isTabStop ? 0 : -1} />
            )}
          </div>
        );
      })}
    </div>
  );
}) as <T>(props: RowProps<T>) => ReactNode;

/** The style sheet decides on columns and sizes; an empty place shows what comes of it. */
const measure = (place: HTMLElement): Layout => ({
  columns: getComputedStyle(place).gridTemplateColumns.split(' ').length,
  rowHeight: place.offsetHeight,
});

const pageOf = (list: HTMLElement) => list.closest<HTMLElement>('[data-scroller]')!;

const scrolledPast = (list: HTMLElement, page: HTMLElement) =>
  page.getBoundingClientRect().top - list.getBoundingClientRect().top;

function rowsInView(list: HTMLElement, page: HTMLElement, rowHeight: number): Range {
  if (!rowHeight) return [0, SPARE_ROWS];
  const first = Math.floor(scrolledPast(list, page) / rowHeight);
  return [first - SPARE_ROWS, first + Math.ceil(page.clientHeight / rowHeight) + SPARE_ROWS];
}
