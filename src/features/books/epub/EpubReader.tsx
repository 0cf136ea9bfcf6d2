import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { clientSettingsAtom } from '../../../core/clientSettings';
import { useMarks } from '../notes';
import type { ReaderProps } from '../ReaderProps';
import type { SelectedWords } from '../reader/OpenReader';
import { paperAtom } from '../reader/papers';
import { ReaderFrame } from '../reader/ReaderFrame';
import { readerSheetAtom } from '../reader/readerSheetAtom';
import styles from './EpubReader.module.css';
import { readTextLook } from './readTextLook';
import { type Reading, startReading } from './startReading';

/** All chapters as one scroll. */
export function EpubReader({ book, place, turnTo, fail, close }: ReaderProps) {
  const stage = useRef<HTMLDivElement>(null);
  const [reading, setReading] = useState<Reading>();
  const [page, setPage] = useState(1);
  const [selection, setSelection] = useState<SelectedWords>();
  const [{ bookTextScale }, change] = useAtom(clientSettingsAtom);
  const paper = useAtomValue(paperAtom);
  const openSheet = useSetAtom(readerSheetAtom);
  const marks = useMarks(book.itemId);
  const readLook = () => readTextLook(stage.current!, bookTextScale, paper === 'original');

  const zoom = (factor: number) => {
    if (reading?.magnify(factor)) return;
    void change({ bookTextScale: Math.max(1, Math.min(bookTextScale * factor, 2)) });
  };
  const pinch = useEffectEvent(zoom);
  const open = useEffectEvent(async (signal: AbortSignal) => {
    let start: number | undefined;
    let hasBegun = place.progress > 0; // who only looks at the first words has not
    const started = await startReading({
      element: stage.current!,
      book,
      look: readLook(),
      moved(newPage, newPlace) {
        setPage(newPage);
        start ??= newPlace.progress;
        hasBegun ||= newPlace.progress !== start;
        if (hasBegun) turnTo(newPlace);
      },
      selected: setSelection,
      pinched: factor => pinch(factor),
      pressedNote: id => openSheet({ kind: 'annotation', id }),
    });
    signal.addEventListener('abort', started.close);
    if (signal.aborted) return started.close();
    await started.resume(place);
    setReading(started);
  });
  useEffect(() => {
    const leaving = new AbortController();
    open(leaving.signal).catch(error => {
      if (!leaving.signal.aborted) fail(error);
    });
    return () => leaving.abort();
  }, [fail]);

  useLayoutEffect(() => reading?.lookLike(readLook()), [reading, bookTextScale, paper]);
  useLayoutEffect(() => reading?.mark(marks), [reading, marks]);

  const opened = useRef(place);
  useEffect(() => {
    if (!reading || place === opened.current) return;
    opened.current = place;
    reading.resume(place).catch(fail); // another app leads there
  }, [reading, place, fail]);

  return (
    <ReaderFrame
      reader={{
        bookId: book.itemId,
        title: book.title,
        page,
        pageCount: reading?.pageCount ?? 0,
        contents: reading?.contents ?? [],
        selection,
        clearSelection: () => reading?.clearSelection(),
        goTo: next => void reading?.goTo(next),
        comeBack: reading?.comeBack,
        isAhead: reading?.isAhead,
        readChapter: reading?.readChapter ?? notYet,
      }}
      close={close}
      turn={by => void reading?.turn(by)}
      scroll={by => reading?.scroll(by)}
      zoom={zoom}
    >
      <div ref={stage} className={styles.stage} />
    </ReaderFrame>
  );
}

const notYet = () => Promise.reject(new Error('The book is still opening'));
