import { expect, it } from 'vitest';
import { toCalendarDate } from './dates';
import { moveByMonths } from './listDays';

it.each([
  ['2026-12-05', 1, '2027-01-05'],
  ['2026-01-05', -1, '2025-12-05'],
  ['2026-01-31', 1, '2026-02-28'], // not a month further
  ['2026-03-31', -1, '2026-02-28'],
  ['2028-02-29', 12, '2029-02-28'],
])('goes from %s by %i months to %s', (day, months, expected) => {
  expect(toCalendarDate(moveByMonths(new Date(`${day}T12:00`), months))).toBe(expected);
});
