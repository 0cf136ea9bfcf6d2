import { expect, test } from 'vitest';
import { formatDurationInWords } from './formatDurationInWords';

test.each([
  [0, ''],
  [59_999, ''],
  [60_000, '01 minute'],
  [45 * 60_000, '45 minutes'],
  [60 * 60_000, '1 hour '],
  [61 * 60_000, '1 hour 01 minute'],
  [125 * 60_000, '2 hours 05 minutes'],
  [1570 * 60_000, '26 hours 10 minutes'],
  [-90 * 60_000, '30 minutes'],
])('%i ms are written "%s"', (milliseconds, words) => {
  expect(formatDurationInWords(milliseconds)).toBe(words);
});
