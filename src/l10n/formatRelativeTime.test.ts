import { expect, it } from 'vitest';
import { formatRelativeTime } from '.';

it.each([
  ['2024-03-10T11:59:31', 'now'],
  ['2024-03-10T11:58:59', '1 minute ago'],
  ['2024-03-10T09:00:00', '3 hours ago'],
  ['2024-03-09T11:00:00', 'yesterday'],
  ['2024-01-01T12:00:00', '2 months ago'],
  ['2021-03-01T12:00:00', '3 years ago'],
  ['2024-03-12T12:00:00', 'in 2 days'],
])('%s was "%s"', (date, text) => {
  expect(formatRelativeTime(new Date(date), new Date('2024-03-10T12:00:00'))).toBe(text);
});
