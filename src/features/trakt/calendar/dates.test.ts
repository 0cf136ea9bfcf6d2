import { expect, it } from 'vitest';
import { copyDateWith, daysInMonth, firstDayOfMonth, lastDayOfMonth, toCalendarDate } from './dates';

it.each([
  ['2024-02-10T12:00', 29],
  ['2023-02-28T12:00', 28],
  ['2024-12-31T23:59', 31],
  ['2024-01-31T12:00', 31], // a day that the next month lacks
])('the month of %s has %i days', (date, days) => {
  expect(daysInMonth(new Date(date))).toBe(days);
});

it('keeps the time of day within the month', () => {
  const date = new Date('2024-03-15T10:30');
  expect(firstDayOfMonth(date)).toEqual(new Date('2024-03-01T10:30'));
  expect(lastDayOfMonth(date)).toEqual(new Date('2024-03-31T10:30'));
});

it('runs on into the next month where a day is missing', () => {
  expect(toCalendarDate(copyDateWith(new Date('2023-01-31T00:00'), { month: 2 }))).toBe('2023-03-03');
});

it('takes the date from the clock on the wall', () => {
  expect(toCalendarDate(new Date('2024-12-31T23:59'))).toBe('2024-12-31');
});
