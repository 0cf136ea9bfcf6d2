import { type CSSProperties, memo, useDeferredValue, useLayoutEffect, useRef } from 'react';
import { toCalendarDate } from '../../../ui/calendar';
import styles from './DayList.module.css';
import { formatDate } from './formatDate';
import { listDays } from './listDays';
import type { Release, ReleasesByDay } from './Release';
import { ReleaseRows } from './ReleaseRows';

/** Where the chosen day stands in what is in sight, from its top. */
const CHOSEN_AT = 0.3;
const NONE: readonly Release[] = [];

interface DayListProps {
  day: Date;
  releases: ReleasesByDay;
  onOpen(release: Release): unknown;
}

/** The days of the month with what comes out on them. The list follows the chosen one. */
export function DayList({ day, releases, onOpen }: DayListProps) {
  const list = useRef<HTMLDivElement>(null);
  const chosen = toCalendarDate(day);
  const shown = useDeferredValue(releases); // the month itself stands first
  useLayoutEffect(() => {
    const { offsetTop, parentElement } = list.current!.querySelector<HTMLElement>(`[data-day="${chosen}"]`)!;
    const { clientHeight } = parentElement!;
    parentElement!.scrollTo({ top: offsetTop - clientHeight * CHOSEN_AT });
  }, [chosen, shown]);
  return (
    <div ref={list} className={styles.days} data-column="" data-scroller="">
      {listDays(day)
        .filter(each => shown.has(toCalendarDate(each)) || toCalendarDate(each) === chosen)
        .map(each => {
          const date = toCalendarDate(each);
          return (
            <Day
              key={date}
              date={date}
              title={formatDate(each, 'day')}
              releases={shown.get(date) ?? NONE}
              isChosen={date === chosen}
              onOpen={onOpen}
            />
          );
        })}
    </div>
  );
}

interface DayProps {
  date: string;
  title: string;
  releases: readonly Release[];
  isChosen: boolean;
  onOpen(release: Release): unknown;
}

const Day = memo(({ date, title, releases, isChosen, onOpen }: DayProps) => (
  <section
    className={`${styles.day} ${isChosen ? styles.chosen : ''}`}
    data-day={date}
    style={{ '--rows': releases.length } as CSSProperties}
  >
    <h2 className={styles.title}>{title}</h2>
    <ReleaseRows releases={releases} onOpen={onOpen} />
  </section>
));
