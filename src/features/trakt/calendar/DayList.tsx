import { type CSSProperties, memo, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { enterAt } from '../../../ui/focus';
import styles from './DayList.module.css';
import { toCalendarDate } from './dates';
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
  useLayoutEffect(() => {
    const { offsetTop, parentElement } = list.current!.querySelector<HTMLElement>(`[data-day="${chosen}"]`)!;
    const { clientHeight } = parentElement!;
    parentElement!.scrollTo({ top: offsetTop - clientHeight * CHOSEN_AT });
  }, [chosen, releases]);
  const enter = enterAt(`[data-day="${chosen}"] button`);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only leads the focus on
    <div
      ref={list}
      className={styles.days}
      data-column=""
      data-scroller=""
      onFocus={event => event.relatedTarget && enter(event)} // whoever comes back from an episode stays on it
    >
      {listDays(day)
        .filter(each => releases.has(toCalendarDate(each)) || toCalendarDate(each) === chosen)
        .map(each => {
          const date = toCalendarDate(each);
          return (
            <Day
              key={date}
              date={date}
              title={formatDate(each, 'day')}
              releases={releases.get(date) ?? NONE}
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

const Day = memo(({ date, title, releases, isChosen, onOpen }: DayProps) => {
  const ref = useRef<HTMLElement>(null);
  const isNear = useIsNear(ref);
  return (
    <section
      ref={ref}
      className={`${styles.day} ${isChosen ? styles.chosen : ''}`}
      data-day={date}
      style={{ '--rows': releases.length } as CSSProperties}
    >
      <h2 className={styles.title}>{title}</h2>
      {isNear && <ReleaseRows releases={releases} onOpen={onOpen} />}
    </section>
  );
});

/** True from when it is less than a screen away: a month may have hundreds of rows. */
function useIsNear(ref: RefObject<HTMLElement | null>): boolean {
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    const element = ref.current!;
    const look = ([entry]: IntersectionObserverEntry[]) => entry!.isIntersecting && setIsNear(true);
    const observer = new IntersectionObserver(look, { root: element.parentElement, rootMargin: '100% 0px' });
    observer.observe(element);
    return () => observer.disconnect();
  }, [ref]);
  return isNear;
}
