import type { CSSProperties } from 'react';
import { DayCell } from './DayCell';
import { toCalendarDate } from './dates';
import { formatDate } from './formatDate';
import { firstColumn, listDays, listWeekdays } from './listDays';
import styles from './MonthGrid.module.css';
import type { ReleasesByDay } from './Release';

interface MonthGridProps {
  /** The chosen one. */
  day: Date;
  today: Date;
  releases: ReleasesByDay;
  /** Its days have room for words. */
  isWide: boolean;
  onChoose(day: Date): void;
}

export function MonthGrid({ day, today, releases, isWide, onChoose }: MonthGridProps) {
  const [chosen, now] = [toCalendarDate(day), toCalendarDate(today)];
  return (
    <div className={styles.month} style={{ '--first-column': firstColumn(day) } as CSSProperties}>
      {listWeekdays().map(weekday => (
        <span key={weekday.getDay()} className={styles.weekday}>
          {formatDate(weekday, isWide ? 'weekday' : 'shortWeekday')}
        </span>
      ))}
      {listDays(day).map(each => {
        const date = toCalendarDate(each);
        return (
          <DayCell
            key={date}
            day={each}
            releases={releases.get(date)}
            isChosen={date === chosen}
            isToday={date === now}
            isWide={isWide}
            onChoose={() => onChoose(each)}
          />
        );
      })}
    </div>
  );
}
