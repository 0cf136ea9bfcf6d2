import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { usageLogAtom } from '../../core/createUsageLog';
import { store } from '../../core/host';
import type { BookPlace, BookTrouble } from '../../platform/Books';
import { playback } from '../../playback/playback';
import type { OpenBook } from '../../playback/targets/createBookReader';
import { serverStateAtom } from '../../session/session';
import { BrokenBook } from './BrokenBook';
import { type BorrowedBook, borrowBook } from './borrowBook';
import { ComingBook } from './ComingBook';
import { choosePlace } from './choosePlace';
import { EpubReader } from './epub/EpubReader';
import { PagesReader } from './pages/PagesReader';
import type { Book } from './ReaderProps';

/** What the log calls the kinds. */
const DATA_SOURCES = { epub: 'EpubDocument', pdf: 'PdfDocument', comic: 'CbzDocument' };

interface BookViewProps {
  opened: OpenBook;
  onRetry(): void;
  onLeave(): void;
}

/** Brings the book here and gives it to the reader of its kind. */
export function BookView({ opened, onRetry, onLeave }: BookViewProps) {
  const { entry } = opened;
  const [first] = useState(opened);
  const [borrowed, setBorrowed] = useState<BorrowedBook>();
  const [book, setBook] = useState<Book>();
  const [trouble, setTrouble] = useState<BookTrouble>();

  const fail = useCallback(
    (error: unknown) => setTrouble((error as { trouble?: BookTrouble }).trouble ?? 'broken'),
    [],
  );
  useEffect(() => {
    const mine = borrowBook(entry);
    setBorrowed(mine);
    mine.book.then(setBook, fail);
    return mine.giveBack;
  }, [entry, fail]);

  const place = useMemo(
    () => (opened === first ? choosePlace(opened, book?.place) : { progress: opened.progress }),
    [opened, first, book],
  );
  // Whoever closes it at once has left it there, and not where the server believed.
  useEffect(() => {
    if (place === book?.place) playback.readTo(place.progress);
  }, [place, book]);
  const turnTo = useCallback(
    (next: BookPlace) => {
      playback.readTo(next.progress);
      const isTold = store.get(serverStateAtom) === 'reachable';
      borrowed?.keepPlace({ ...next, [isTold ? 'toldAtMs' : 'untoldAtMs']: Date.now() });
    },
    [borrowed],
  );

  const log = useAtomValue(usageLogAtom);
  const datasource = book && DATA_SOURCES[book.kind];
  useEffect(() => {
    if (datasource) void log?.logScreenView('NativeBookReaderWidget', 'BookReader', { datasource });
  }, [log, datasource]);

  if (trouble) return <BrokenBook trouble={trouble} onRetry={onRetry} onLeave={onLeave} />;
  if (!book) return <ComingBook entry={entry} bookKey={borrowed?.key} onLeave={onLeave} />;
  const Reader = book.kind === 'epub' ? EpubReader : PagesReader;
  return <Reader book={book} place={place} turnTo={turnTo} fail={fail} close={onLeave} />;
}
