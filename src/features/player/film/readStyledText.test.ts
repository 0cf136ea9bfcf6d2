import { expect, it } from 'vitest';
import { readStyledText } from './readStyledText';

it.each([
  ['Nothing special\\Nhere', 'Nothing special\nhere'],
  ['She said {\\i1}no{\\i0}.', 'She said |i:no|.'],
  ['{\\an8}{\\c&HFF&}Above{\\c}, in red', 'Above|, in red'],
  ['{\\i1}{\\b700}All{\\b} of it', 'ib:All|i: of it'],
  ['{\\bord2\\i1}Framed', 'i:Framed'],
])('reads %s', (lines, expected) => {
  const parts = readStyledText(lines).map(({ text, styles }) => `${styles.join('')}${styles.length ? ':' : ''}${text}`);
  expect(parts.join('|')).toBe(expected);
});
