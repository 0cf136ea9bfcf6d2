import { useEffect, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { Icon } from '../../../ui/Icon';
import type { BookPages } from './BookPages';
import { keepDrawn } from './keepDrawn';
import styles from './Pages.module.css';

interface PageProps {
  pages: BookPages;
  number: number;
  /** It gets as high as it has to. */
  isList: boolean;
  /** Far from the window a page is only a place. */
  isNear: boolean;
}

export function Page({ pages, number, isList, isNear }: PageProps) {
  const place = useRef<HTMLDivElement>(null);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (isNear) return keepDrawn({ place: place.current!, pages, number, isList, told: setFailed });
  }, [pages, number, isList, isNear]);
  return (
    <div className={styles.page} role="img" aria-label={texts.pageOfBook(number)}>
      <div ref={place} />
      {hasFailed && <Icon name="image" className={styles.broken} />}
    </div>
  );
}
