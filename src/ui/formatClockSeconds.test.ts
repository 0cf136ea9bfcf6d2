import { expect, it } from 'vitest';
import { formatClockSeconds } from './formatClockSeconds';

it.each([
  [0, '0:00'],
  [65, '1:05'],
  [3599, '59:59'],
  [3600, '1:00:00'],
  [36_305, '10:05:05'],
])('writes %i seconds as %s', (seconds, text) => {
  expect(formatClockSeconds(seconds)).toBe(text);
});
