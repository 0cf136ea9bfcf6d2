import { expect, it } from 'vitest';
import { isLongEnough } from './isLongEnough';

it.each([
  ['sea', true],
  ['se ', false],
  ['東京', true],
  ['海', true],
])('takes “%s”: %s', (words, isTaken) => {
  expect(isLongEnough(words)).toBe(isTaken);
});
