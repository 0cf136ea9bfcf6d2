import { memo, type ReactNode, type Ref, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { IconButton } from '../controls/IconButton';
import { isStill } from '../isStill';
import { CardPlace } from './CardPlace';
import styles from './CardRow.module.css';
import type { CardShape } from './cardShapes';
import { TabStop } from './TabStop';

/** Cards kept ready beyond both edges, and on both sides of the focus. */
const SPARE_CARDS = 2;
/** More than a screen shows of any shape. */
const FIRST_CARDS = 8;

interface CardRowProps<T> {
  ref?: Ref<HTMLElement>;
  title: string;
  /** Tells below it what the row holds. */
  text?: string;
  /** Absent while they load: their places are shown. */
  items?: readonly T[];
  keyOf(item: T): string;
  /** Always the same function, so that cards that stay needn't be drawn again. */
  renderCard(item: T): ReactNode;
  shape?: CardShape;
  hasSubtitles?: boolean;
  /** The page opens with it, so its first card gets the focus. */
  isFirst?: boolean;
  /** Beside the title. */
  actions?: ReactNode;
  /** In place of the cards, such as what went wrong. */
  children?: ReactNode;
}

interface View {
  first: number;
  last: number;
  isAtStart: boolean;
  isAtEnd: boolean;
}

/** A row of equal cards that runs off the far edge. Only the cards in view are in the page, and those around the focus. */
export function CardRow<T>(props: CardRowProps<T>) {
  const {
    ref,
    title,
    text,
    items,
    keyOf,
    renderCard,
    shape = 'portrait',
    hasSubtitles,
    isFirst,
    actions,
    children,
  } = props;
  const list = useRef<HTMLUListElement>(null);
  const [view, setView] = useState<View>({ first: 0, last: FIRST_CARDS, isAtStart: true, isAtEnd: true });
  const [focused, setFocused] = useState<{ key?: string; index: number }>({ index: 0 });
  const count = items?.length ?? 0;
  const found = items?.findIndex(item => keyOf(item) === focused.key) ?? -1;
  const tabStop = found < 0 ? Math.min(focused.index, count - 1) : found;

  // The browser holds on to the card that stood first, and a new one before it would be out of sight.
  useLayoutEffect(() => {
    if (items && view.isAtStart) list.current?.scrollTo({ left: 0, behavior: 'instant' });
  }, [items, view.isAtStart]);

  /** A film that was just seen comes back first in its row: whoever uses the keys goes there with it. */
  const follow = () => {
    const card = list.current?.querySelector(':focus-visible')?.closest('li');
    if (!card || found < 0 || found === focused.index) return;
    card.scrollIntoView({ block: 'nearest', inline: 'nearest', behavior: 'instant' });
    setFocused({ ...focused, index: found });
  };
  useLayoutEffect(follow, [items]);

  // A layout effect, because it ends before a hidden page reports its size as zero.
  useLayoutEffect(() => {
    const row = list.current;
    if (!row || count === 0) return;
    const update = () => setView(old => keepEqual(old, viewOf(row, count)));
    const observer = new ResizeObserver(update);
    observer.observe(row);
    row.addEventListener('scroll', update, { passive: true });
    return () => {
      observer.disconnect();
      row.removeEventListener('scroll', update);
    };
  }, [count]);

  const turn = (screens: 1 | -1) => {
    const row = list.current!;
    const cards = Math.max(1, Math.floor(row.clientWidth / cardWidthOf(row)));
    const towards = row.matches(':dir(rtl)') ? -screens : screens;
    row.scrollBy({ left: towards * cards * cardWidthOf(row), behavior: isStill() ? 'instant' : 'smooth' });
  };
  const isShown = (index: number) =>
    (index >= view.first - SPARE_CARDS && index <= view.last + SPARE_CARDS) || Math.abs(index - tabStop) <= SPARE_CARDS;
  return (
    <section ref={ref} className={styles.row} aria-label={title}>
      <header className={styles.header}>
        <div className={styles.words}>
          <h2 className={styles.title}>{title}</h2>
          {text && <p className={styles.text}>{text}</p>}
        </div>
        {actions}
        {!children && (
          <div className={styles.arrows} data-tour="rowArrows">
            <Arrow isBack isDisabled={view.isAtStart} onTurn={() => turn(-1)} />
            <Arrow isDisabled={view.isAtEnd} onTurn={() => turn(1)} />
          </div>
        )}
      </header>
      {children ?? (
        <ul
          ref={list}
          className={`${styles.cards} ${shape === 'thumb' ? styles.thumbs : ''} ${text ? styles.explained : ''}`}
          data-line=""
          aria-busy={!items}
          onFocus={event => {
            const index = Number(event.target.closest<HTMLElement>('[data-index]')?.dataset.index);
            const item = items?.[index];
            if (!item) return;
            const key = keyOf(item);
            if (key === focused.key) follow();
            else setFocused({ key, index });
          }}
        >
          {items
            ? items.map((item, index) => (
                <Cell
                  key={keyOf(item)}
                  {...{ item, index, count, renderCard }}
                  isShown={isShown(index)}
                  isTabStop={index === tabStop}
                  isFirst={isFirst && index === 0}
                />
              ))
            : Array.from({ length: FIRST_CARDS }, (_, index) => (
                <li key={index} aria-hidden>
                  <CardPlace shape={shape} hasSubtitle={hasSubtitles} />
                </li>
              ))}
        </ul>
      )}
    </section>
  );
}

interface CellProps<T> extends Pick<CardRowProps<T>, 'renderCard'> {
  item: T;
  index: number;
  count: number;
  isShown: boolean;
  isTabStop: boolean;
  isFirst?: boolean;
}

/** Its place stays while the card is away, so that a swipe finds where to stop. */
const Cell = memo(<T,>({ item, index, count, isShown, isTabStop, isFirst, renderCard }: CellProps<T>) => (
  <li
    data-index={index}
    data-first={isFirst || undefined}
    aria-hidden={!isShown}
    aria-posinset={index + 1}
    aria-setsize={count}
  >
    {isShown && <TabStop value={isTabStop}>{renderCard(item)}</TabStop>}
  </li>
)) as <T>(props: CellProps<T>) => ReactNode;

/** For the pointer only: the arrow keys walk along the cards themselves. */
function Arrow({ isBack, isDisabled, onTurn }: { isBack?: boolean; isDisabled: boolean; onTurn(): void }) {
  return (
    <IconButton
      icon={isBack ? 'chevron_left' : 'chevron_right'}
      label={isBack ? texts.back : texts.forward}
      className={styles.arrow}
      data-skip=""
      tabIndex={-1}
      disabled={isDisabled}
      onMouseDown={event => event.preventDefault()} // the focus stays on its card
      onClick={onTurn}
    />
  );
}

const cardWidthOf = (row: HTMLElement) => row.firstElementChild!.getBoundingClientRect().width;

function viewOf(row: HTMLElement, count: number): View {
  const cardWidth = (row.firstElementChild as HTMLElement).offsetWidth;
  const scrolled = Math.abs(row.scrollLeft); // negative where lines run from right to left
  return {
    first: Math.floor(scrolled / cardWidth),
    last: Math.min(count - 1, Math.floor((scrolled + row.clientWidth) / cardWidth)),
    isAtStart: scrolled < 2,
    isAtEnd: scrolled + row.clientWidth > row.scrollWidth - 2,
  };
}

function keepEqual(old: View, next: View): View {
  const isSame = (Object.keys(next) as (keyof View)[]).every(key => old[key] === next[key]);
  return isSame ? old : next;
}
