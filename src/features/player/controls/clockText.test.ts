import { expect, it } from 'vitest';
import { clockText } from './clockText';

it.each([
  [5, 45 * 60, '00:05'],
  [5, 2 * 3600, '00:00:05'],
  [3600, 3600, '60:00'],
  [70 * 60, 45 * 60, '70:00'],
  [3661.9, 7200, '01:01:01'],
  [90_061, 100_000, '001:01:01:01'],
  [-65, 600, '01:05'],
])('writes %s s of %s s as %s', (seconds, whole, text) => {
  expect(clockText(seconds, whole)).toBe(text);
});
