import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { showMessage } from '../../../ui/controls/showMessage';
import { useLayout } from '../../../ui/useLayout';
import type { ReaderProps } from '../ReaderProps';
import type { OpenReader } from '../reader/OpenReader';
import { ReaderFrame } from '../reader/ReaderFrame';
import type { BookPages } from './BookPages';
import { Leaf } from './Leaf';
import styles from './Pages.module.css';
import { pairPages } from './pairPages';
import { type Sight, type Steering, steerPages } from './steerPages';

/** The pages one after the other, as in a printed book, or below each other. */
export function PagesScreen({ book, place, turnTo, close, pages }: ReaderProps & { pages: BookPages }) {
  const { count, ratio } = pages;
  const { isCompact } = useLayout();
  const [isList, setList] = useState(false);
  const isInPairs = !isList && !isCompact && ratio < 1;
  const leaves = useMemo(() => pairPages(count, isInPairs), [count, isInPairs]);
  const findLeaf = (page: number) => leaves.findLastIndex(([first]) => first! <= page);

  const [page, setPage] = useState(() => findPage(place.progress, count));
  const [sight, setSight] = useState<Sight>();
  const scroller = useRef<HTMLDivElement>(null);
  const steering = useRef<Steering>(undefined);

  const look = useEffectEvent((next: Sight) => {
    setSight(next);
    const numbers = leaves[next.leaf]!;
    // Who sees the last page has read them all.
    const seen = numbers.includes(count) ? count : numbers[0]!;
    if (numbers.includes(page) || seen === page) return;
    setPage(seen);
    turnTo({ progress: seen / count });
  });
  const start = useEffectEvent(() =>
    steerPages({ scroller: scroller.current!, isList, leaf: findLeaf(page), moved: look }),
  );
  useLayoutEffect(() => {
    steering.current = start();
    return steering.current.stop;
  }, [leaves, isList]);

  const goTo = useEffectEvent((next: number) => steering.current!.goTo(findLeaf(next)));
  useEffect(() => goTo(findPage(place.progress, count)), [place, count]);

  const reader: OpenReader = {
    bookId: book.itemId,
    title: book.title,
    page,
    pageCount: count,
    contents: useMemo(() => listContents(count), [count]),
    clearSelection() {},
    goTo: next => goTo(next.page),
  };
  const switchView = () => {
    setList(!isList);
    showMessage(isList ? texts.swipeSideways : texts.swipeUpOrDown);
  };
  const views = leaves.map((numbers, index) => (
    <Leaf
      key={numbers[0]}
      {...{ pages, numbers, isList }}
      isNear={sight !== undefined && index >= sight.from && index <= sight.to}
    />
  ));
  return (
    <ReaderFrame
      reader={reader}
      close={close}
      turn={by => steering.current!.turn(by)}
      scroll={by => steering.current!.scroll(by)}
      zoom={factor => steering.current!.zoom(factor)}
      actions={
        <IconButton
          icon={isList ? 'auto_stories' : 'swap_vert'}
          label={isList ? texts.switchToPageView : texts.switchToListView}
          onClick={switchView}
        />
      }
    >
      <div
        ref={scroller}
        className={`${styles.pages} ${isList ? '' : styles.turned}`}
        style={{ '--ratio': ratio } as object}
      >
        {isList ? <div className={styles.list}>{views}</div> : views}
      </div>
    </ReaderFrame>
  );
}

const findPage = (progress: number, count: number) => Math.max(1, Math.round(progress * count));

const listContents = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    title: texts.pageOfBook(index + 1),
    place: { page: index + 1 },
    lastPage: index + 1,
    children: [],
  }));
