import { expect, it } from 'vitest';
import { capitalize } from './capitalize';

it.each([
  ['', ''],
  ['x', 'X'],
  ['TV', 'Tv'],
  ['hELLO wORLD', 'Hello world'],
])('"%s" becomes "%s"', (text, capitalized) => {
  expect(capitalize(text)).toBe(capitalized);
});
