import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { showMessage } from '../../../ui/controls/showMessage';
import { useLayout } from '../../../ui/useLayout';
import { useOrientation } from '../../../ui/useOrientation';
import type { ReaderProps } from '../ReaderProps';
import type { OpenReader } from '../reader/OpenReader';
import { ReaderFrame } from '../reader/ReaderFrame';
import type { BookPages } from './BookPages';
import { drawLeaves } from './drawLeaves';
import { layOutLeaves } from './layOutLeaves';
import styles from './Pages.module.css';
import { pairPages } from './pairPages';
import { type Steering, steerPages } from './steerPages';

/** The pages one after the other, as in a printed book, or below each other. */
export function PagesScreen({ book, place, turnTo, close, pages }: ReaderProps & { pages: BookPages }) {
  const { count, ratio } = pages;
  const { isCompact } = useLayout();
  const orientation = useOrientation();
  const [isList, setList] = useState(false);
  const isInPairs = !isList && !isCompact && orientation === 'landscape' && ratio < 1;
  const leaves = useMemo(() => pairPages(count, isInPairs), [count, isInPairs]);
  const findLeaf = (page: number) => leaves.findLastIndex(([first]) => first! <= page);

  const [page, setPage] = useState(() => findPage(place.progress, count));
  const [turns, setTurns] = useState(0);
  const scroller = useRef<HTMLDivElement>(null);
  const steering = useRef<Steering>(undefined);

  const look = useEffectEvent((leaf: number, isTurned: boolean) => {
    const numbers = leaves[leaf]!;
    // Who sees the last page has read them all.
    const seen = numbers.includes(count) ? count : numbers.includes(page) ? page : numbers[0]!;
    if (seen === page) return;
    setPage(seen);
    if (isTurned) setTurns(turns + 1);
    turnTo({ progress: seen / count });
  });
  const findStart = useEffectEvent(() => findLeaf(page));
  useLayoutEffect(() => {
    const elements = layOutLeaves(scroller.current!, leaves, isList);
    const drawing = drawLeaves({ pages, leaves, elements, isList });
    steering.current = steerPages({
      ...{ scroller: scroller.current!, leaves: elements, isList },
      leaf: findStart(),
      moved(sight, isTurned) {
        drawing.show(sight);
        look(sight.leaf, isTurned);
      },
    });
    return () => {
      steering.current!.stop();
      drawing.stop();
    };
  }, [pages, leaves, isList]);

  const goTo = useEffectEvent((next: number) => steering.current!.goTo(findLeaf(next)));
  const opened = useRef(place);
  useEffect(() => {
    if (place !== opened.current) goTo(findPage(place.progress, count)); // another app leads there
    opened.current = place;
  }, [place, count]);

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
  return (
    <ReaderFrame
      reader={reader}
      close={close}
      turn={by => steering.current!.turn(by)}
      turns={turns}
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
      <div ref={scroller} className={styles.pages} style={{ '--ratio': ratio } as object} />
    </ReaderFrame>
  );
}

const findPage = (progress: number, count: number) => Math.max(1, Math.round(progress * count));

const listContents = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    title: texts.pageOfBook(index + 1),
    place: { page: index + 1 },
    children: [],
  }));
