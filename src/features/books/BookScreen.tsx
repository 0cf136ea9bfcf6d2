import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import type { BookTrouble } from '../../platform/Books';
import { playback } from '../../playback/playback';
import type { OpenBook } from '../../playback/targets/createBookReader';
import { ListState } from '../../ui/cards';
import { IconButton } from '../../ui/controls/IconButton';
import { Spinner } from '../../ui/controls/Spinner';
import { bookmark } from '../../ui/focus';
import styles from './BookScreen.module.css';
import { EpubReader } from './epub/EpubReader';
import { fetchBook } from './fetchBook';
import { PagesReader } from './pages/PagesReader';
import type { Book, BookPlace } from './ReaderProps';

type Stage = { book: Book } | { trouble: BookTrouble } | undefined;

/** Brings the book here and gives it to the reader of its kind. */
export function BookScreen({ entry, progress }: OpenBook) {
  const dialog = useRef<HTMLDialogElement>(null);
  const [attempt, setAttempt] = useState(0);
  const [stage, setStage] = useState<Stage>();
  const [place, setPlace] = useState<BookPlace>({ progress });
  if (place.progress !== progress) setPlace({ progress });

  useLayoutEffect(() => {
    const giveFocusBack = bookmark();
    const element = dialog.current!;
    element.showModal();
    return () => {
      element.close();
      giveFocusBack();
    };
  }, []);
  const fail = useCallback((error: unknown) => {
    const { trouble = 'broken' } = error as { trouble?: BookTrouble };
    setStage({ trouble });
  }, []);
  useEffect(() => {
    const fetching = fetchBook(entry);
    fetching.book.then(book => setStage({ book }), fail);
    return () => {
      setStage(undefined);
      fetching.leave();
    };
  }, [entry, attempt, fail]);

  const turnTo = useCallback((next: BookPlace) => playback.readTo(next.progress), []);
  const close = () => void playback.close();
  const Reader = stage && 'book' in stage && (stage.book.kind === 'epub' ? EpubReader : PagesReader);
  return (
    <dialog
      ref={dialog}
      className={styles.screen}
      aria-label={entry.title}
      tabIndex={-1}
      onCancel={event => event.preventDefault()}
    >
      {Reader ? (
        <Reader book={stage.book} place={place} turnTo={turnTo} fail={fail} close={close} />
      ) : (
        <>
          <IconButton icon="close" label={texts.close} className={styles.close} onClick={close} />
          {stage ? (
            <ListState look="failed" title={texts.couldNotOpenBook} onRetry={() => setAttempt(attempt + 1)} />
          ) : (
            <Spinner />
          )}
        </>
      )}
    </dialog>
  );
}
