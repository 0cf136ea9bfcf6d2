import { useRef, useState } from 'react';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { useMoreNearEnd } from '../../ui/useMoreNearEnd';
import { ComingRow } from './ComingRow';
import styles from './DownloadsPage.module.css';
import { groupDownloads, type StoredItem } from './groupDownloads';

/** A whole season may wait: what is here already shall stay in reach. */
const FIRST_WAITING = 2;
/** So many join them at once, before the end comes into view. */
const MORE_WAITING = 50;

interface ComingListProps {
  coming: readonly { stored: StoredItem; isWaiting: boolean }[];
}

export function ComingList({ coming }: ComingListProps) {
  const end = useRef<HTMLDivElement>(null);
  const [count, setCount] = useState(FIRST_WAITING);
  const showMore = () => setCount(count + MORE_WAITING);
  const rest = coming.filter(({ isWaiting }) => isWaiting).slice(count);
  const hidden = new Set(rest.length > 1 ? rest : []); // a single one takes no more room than the button
  const wantsAll = count > FIRST_WAITING;
  useMoreNearEnd(end, wantsAll && hidden.size > 0, count, showMore);
  const groups = groupDownloads(coming.map(({ stored }) => stored)).filter(({ members }) => members.length > 1);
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
              group={groups.find(({ members }) => members.includes(stored))}
            />
          ))}
      </ul>
      <div ref={end}>
        {hidden.size > 0 && !wantsAll && (
          <Button kind="text" className={styles.all} onClick={showMore}>
            {`${texts.seeAll} (${coming.length.toLocaleString(texts.localeName)})`}
          </Button>
        )}
      </div>
    </section>
  );
}
