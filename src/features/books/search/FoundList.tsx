import { useRef } from 'react';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards/ListState';
import { Spinner } from '../../../ui/controls/Spinner';
import { RowTitle } from '../../../ui/rows/RowTitle';
import { useMoreNearEnd } from '../../../ui/useMoreNearEnd';
import { nameChapter } from '../contents/nameChapter';
import type { OpenReader } from '../reader/OpenReader';
import styles from './FoundList.module.css';
import type { FoundWords } from './searchBook';

interface FoundListProps {
  reader: OpenReader;
  found: readonly FoundWords[];
  status: 'running' | 'resting' | 'done' | 'failed';
  onMore(): void;
  onOpen(found: FoundWords): void;
}

/** Each place with the words around it. */
export function FoundList({ reader, found, status, onMore, onOpen }: FoundListProps) {
  const end = useRef<HTMLDivElement>(null);
  useMoreNearEnd(end, status === 'resting', found.length, onMore);
  if (status === 'failed') return <ListState look="failed" title={texts.somethingWentWrong} />;
  if (status === 'done' && found.length === 0) return <ListState look="nothingFound" title={texts.noResults} />;
  return (
    <>
      <ul>
        {found.map(each => (
          <li key={each.location} className={styles.row}>
            <RowTitle id={each.location} onOpen={() => onOpen(each)} className={styles.words}>
              …{each.before}
              <mark className={styles.found}>{each.words}</mark>
              {each.after}
            </RowTitle>
            <p className={styles.chapter}>{nameChapter(reader.contents, each.page)}</p>
          </li>
        ))}
      </ul>
      <div ref={end} className={styles.end}>
        {status === 'running' && <Spinner />}
      </div>
    </>
  );
}
