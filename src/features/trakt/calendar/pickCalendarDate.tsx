import { useState } from 'react';
import { texts } from '../../../l10n';
import { Modal } from '../../../ui/controls/Modal';
import { Select } from '../../../ui/controls/Select';
import { waitForAnswer } from '../../../ui/controls/waitForAnswer';
import { toCalendarDate } from './dates';
import { formatDate } from './formatDate';
import { firstColumn, listDays, listWeekdays, moveByMonths } from './listDays';
import styles from './pickCalendarDate.module.css';

/** Lets the user choose a day, beginning with the one in the middle. Nothing when they leave it. */
export const pickCalendarDate = (first: Date, initial: Date, last: Date): Promise<Date | undefined> =>
  waitForAnswer((pick, close) => <DatePicker {...{ first, initial, last }} onPick={pick} onClose={close} />);

interface DatePickerProps {
  first: Date;
  initial: Date;
  last: Date;
  onPick(day: Date): void;
  onClose(): void;
}

function DatePicker({ first, initial, last, onPick, onClose }: DatePickerProps) {
  const [month, setMonth] = useState(initial);
  const [year, monthIndex] = [month.getFullYear(), month.getMonth()];
  const years = Array.from({ length: last.getFullYear() - first.getFullYear() + 1 }, (_, i) => first.getFullYear() + i);
  return (
    <Modal title={texts.jumpToDate} onClose={onClose}>
      {close => (
        <>
          <div className={styles.choices}>
            <Select
              label={texts.month}
              value={monthIndex}
              options={listMonths(year)}
              onChange={index => setMonth(moveByMonths(month, index - monthIndex))}
            />
            <Select
              label={texts.year}
              value={year}
              options={years.map(value => ({ value, text: String(value) }))}
              onChange={value => setMonth(moveByMonths(month, (value - year) * 12))}
            />
          </div>
          <div className={styles.days}>
            {listWeekdays().map(weekday => (
              <span key={weekday.getDay()} className={styles.weekday} aria-hidden="true">
                {formatDate(weekday, 'shortWeekday')}
              </span>
            ))}
            {listDays(month).map((day, index) => {
              const isChosen = toCalendarDate(day) === toCalendarDate(initial);
              const pick = () => {
                onPick(day);
                close();
              };
              return (
                <button
                  key={index}
                  type="button"
                  className={`${styles.day} ${isChosen ? styles.chosen : ''}`}
                  style={index === 0 ? { gridColumnStart: firstColumn(month) } : undefined}
                  data-first={isChosen ? '' : undefined}
                  aria-label={formatDate(day, 'day')}
                  aria-pressed={isChosen}
                  onClick={pick}
                >
                  {day.getDate()}
                </button>
              );
            })}
          </div>
        </>
      )}
    </Modal>
  );
}

const listMonths = (year: number) =>
  Array.from({ length: 12 }, (_, value) => ({ value, text: formatDate(new Date(year, value, 1), 'monthName') }));
