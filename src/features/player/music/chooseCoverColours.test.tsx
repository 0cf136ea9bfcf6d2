import { Contrast, lstarFromArgb } from '@material/material-color-utilities';
import { expect, it } from 'vitest';
import { chooseCoverColours } from './chooseCoverColours';

it.each([
  ['black', [0, 0, 0]],
  ['white', [255, 255, 255]],
  ['grey', [118, 118, 118]],
  ['neon green', [57, 255, 20]],
  ['neon pink', [255, 16, 240]],
  ['deep blue', [20, 40, 70]],
])('has words that can be read beside a %s cover, in a room as light as the theme', (_, colour) => {
  for (const cover of [coverOf(colour), coverOf(colour, [234, 91, 41])]) {
    const { back, front, second } = chooseCoverColours(cover);
    for (const theme of [0, 1]) {
      const [behind = 0, ...words] = [back, front, second].map(value => toneOf(value, theme));
      expect(behind > 50).toBe(theme === 0);
      for (const word of words) expect(Contrast.ratioOfTones(word, behind)).toBeGreaterThan(5.5);
    }
  }
});

it('takes the colour that most of the cover has where it suits the theme', () => {
  expect(chooseCoverColours(coverOf([20, 40, 70], [255, 16, 240])).back).toMatch(/, #142846\)$/);
});

/** Three quarters of it have the first colour. */
const coverOf = (most: number[], rest = most) =>
  new Uint8ClampedArray(Array.from({ length: 400 }, (_, index) => [...(index % 4 ? most : rest), 255]).flat());

const toneOf = (value: string, theme: number) =>
  lstarFromArgb(Number.parseInt(`ff${value.match(/[\da-f]{6}/g)![theme]}`, 16));
