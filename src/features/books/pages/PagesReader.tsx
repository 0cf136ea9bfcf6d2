import { useEffect, useState } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { Spinner } from '../../../ui/controls/Spinner';
import type { ReaderProps } from '../ReaderProps';
import type { BookPages } from './BookPages';
import { openComic } from './openComic';
import styles from './PagesReader.module.css';
import { PagesScreen } from './PagesScreen';

/** PDFs and comics: pages that look the same everywhere. */
export function PagesReader(props: ReaderProps) {
  const { book, fail, close } = props;
  const [pages, setPages] = useState<BookPages>();
  useEffect(() => {
    const opening = book.kind === 'pdf' ? import('./openPdf').then(it => it.openPdf(book)) : openComic(book);
    let isOpen = true;
    opening.then(
      opened => isOpen && setPages(opened),
      error => isOpen && fail(error),
    );
    return () => {
      isOpen = false;
      opening.then(opened => opened.close()).catch(() => {}); // it has been told
    };
  }, [book, fail]);
  if (pages) return <PagesScreen {...props} pages={pages} />;
  return (
    <div className={styles.opening}>
      <IconButton icon="close" label={texts.close} className={styles.close} onClick={close} />
      <Spinner />
    </div>
  );
}
