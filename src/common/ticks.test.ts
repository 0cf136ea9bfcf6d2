import { expect, it } from 'vitest';
import { ticksToMilliseconds } from './ticks';

it.each([
  [4999, 0],
  [5000, 1],
  [14_999, 1],
  [-15_000, -2],
])('%i ticks are %i ms', (ticks, milliseconds) => {
  expect(ticksToMilliseconds(ticks)).toBe(milliseconds);
});
