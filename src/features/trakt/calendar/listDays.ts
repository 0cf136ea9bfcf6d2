import { copyDateWith, daysInMonth, firstDayOfMonth } from './dates';

const SUNDAY = 7;

/** Every day of the month. */
export const listDays = (month: Date): Date[] =>
  Array.from({ length: daysInMonth(month) }, (_, index) => copyDateWith(month, { day: index + 1 }));

/** The days of any week, from the one with which weeks begin where the user lives. */
export function listWeekdays(): Date[] {
  const monday = 1;
  const first = firstWeekday();
  // 1 January 2024 was a Monday.
  return Array.from({ length: 7 }, (_, index) => new Date(2024, 0, monday + ((first - 1 + index) % 7), 12));
}

/** In which column of the week the month begins, from 1 on. */
export function firstColumn(month: Date): number {
  const weekday = firstDayOfMonth(month).getDay() || SUNDAY;
  return ((weekday - firstWeekday() + 7) % 7) + 1;
}

/** Monday is 1. The system's language knows the country, the app's doesn't. */
function firstWeekday(): number {
  const locale = new Intl.Locale(navigator.language) as Intl.Locale & { getWeekInfo?(): { firstDay: number } };
  return locale.getWeekInfo?.().firstDay ?? 1;
}

/** Goes on by whole months. A day that a month lacks becomes its last one. */
export function moveByMonths(day: Date, months: number): Date {
  const first = copyDateWith(day, { month: day.getMonth() + 1 + months, day: 1 });
  return copyDateWith(first, { day: Math.min(day.getDate(), daysInMonth(first)) });
}

/** In both directions from today. */
const MOST_YEARS = 5;

/** The first and the last day that the calendar has. */
export const findEnds = (today: Date): [first: Date, last: Date] => [
  new Date(today.getFullYear() - MOST_YEARS, 0, 1),
  new Date(today.getFullYear() + MOST_YEARS, 11, 31, 23, 59),
];
