import { Contrast, Hct, lstarFromArgb } from '@material/material-color-utilities';
import { expect, it } from 'vitest';
import { chooseLogoBackdrop } from './chooseLogoBackdrop';

const DARK_SURFACE = 0xff191c1b;

it.each([
  ['white', [255, 255, 255], true],
  ['yellow', [250, 220, 60], true],
  ['grey', [128, 128, 128], true],
  ['black', [8, 8, 8], false],
  ['deep blue', [20, 30, 110], false],
])(
  'keeps a %s logo readable on a dark picture, and gives it a place only where it needs one',
  (_, colour, standsAlone) => {
    const place = chooseLogoBackdrop(logo(colour));
    expect(place === 'transparent').toBe(standsAlone);
    const behind = standsAlone ? DARK_SURFACE : Number.parseInt(`ff${place.slice(1)}`, 16);
    expect(Contrast.ratioOfTones(Hct.fromInt(argb(colour)).tone, lstarFromArgb(behind))).toBeGreaterThan(3);
  },
);

it('needs no place for a logo without anything in it', () => {
  expect(chooseLogoBackdrop(new Uint8ClampedArray(40))).toBe('transparent');
});

const argb = ([red = 0, green = 0, blue = 0]: number[]) => ((255 << 24) | (red << 16) | (green << 8) | blue) >>> 0;

/** Words on nothing, with soft edges. */
function logo(colour: number[]): Uint8ClampedArray {
  return new Uint8ClampedArray([255, 255, 90, 0, 0].flatMap(alpha => [...(alpha ? colour : [0, 0, 0]), alpha]));
}
