import { useState } from 'react';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { ComingRow } from './ComingRow';
import styles from './DownloadsPage.module.css';
import { groupDownloads, type StoredItem } from './groupDownloads';

/** A whole season may wait: what is here already shall stay in reach. */
const MOST_WAITING = 2;

interface ComingListProps {
  coming: readonly { stored: StoredItem; isWaiting: boolean }[];
}

export function ComingList({ coming }: ComingListProps) {
  const [isWhole, setIsWhole] = useState(false);
  const waiting = coming.filter(({ isWaiting }) => isWaiting);
  const hidden = new Set(isWhole ? [] : waiting.slice(MOST_WAITING));
  const groups = groupDownloads(coming.map(({ stored }) => stored)).filter(({ isSingle }) => !isSingle);
  return (
    <section className={styles.section} aria-label={texts.onTheirWay}>
      <h2 className={styles.title}>{texts.onTheirWay}</h2>
      <ul className={styles.list}>
        {coming
          .filter(each => !hidden.has(each))
          .map(({ stored }, index) => (
            <ComingRow
              key={stored.item.id}
              stored={stored}
              isFirst={index === 0}
              group={groups.find(({ members }) => members.length > 1 && members.includes(stored))}
            />
          ))}
      </ul>
      {hidden.size > 0 && (
        <Button kind="text" className={styles.all} onClick={() => setIsWhole(true)}>
          {`${texts.seeAll} (${coming.length.toLocaleString(texts.localeName)})`}
        </Button>
      )}
    </section>
  );
}
