import { expect, it } from 'vitest';
import { formatBytes } from './formatBytes';

it.each([
  [0, '0 B'],
  [1023, '1023 B'],
  [1024, '1.00 KB'],
  [2 ** 20 - 1, '1024.00 KB'],
  [2 ** 20, '1.00 MB'],
  [5 * 2 ** 30, '5.00 GB'],
  [2 ** 40, '1.00 TB'],
])('%i bytes are %s', (count, text) => {
  expect(formatBytes(count)).toBe(text);
});
