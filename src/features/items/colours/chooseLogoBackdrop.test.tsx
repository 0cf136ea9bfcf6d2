import { Contrast, Hct, lstarFromArgb } from '@material/material-color-utilities';
import { expect, it } from 'vitest';
import { chooseLogoBackdrop } from './chooseLogoBackdrop';

const SURFACES = { light: 0xfffafdfa, dark: 0xff191c1b };
const WHITE = [255, 255, 255];

it.each([
  ['white', WHITE],
  ['black', [8, 8, 8]],
  ['red', [200, 30, 40]],
  ['yellow', [250, 220, 60]],
  ['deep blue', [20, 30, 110]],
  ['grey', [128, 128, 128]],
])('keeps a %s logo readable in both themes', (_, colour) => {
  const [, ...places] = /^light-dark\((\S+), (\S+)\)$/.exec(chooseLogoBackdrop(logo(colour)))!;
  const logoTone = Hct.fromInt(argb(colour)).tone;
  for (const [index, surface] of [SURFACES.light, SURFACES.dark].entries()) {
    const place = places[index]!;
    const behind = place === 'transparent' ? surface : Number.parseInt(`ff${place.slice(1)}`, 16);
    expect(Contrast.ratioOfTones(logoTone, lstarFromArgb(behind))).toBeGreaterThan(3);
  }
});

it('puts a light logo on a dark place on a light page only', () => {
  expect(chooseLogoBackdrop(logo(WHITE))).toMatch(/^light-dark\(#[01]\S+, transparent\)$/);
  expect(chooseLogoBackdrop(new Uint8ClampedArray(40))).toBe('transparent');
});

const argb = ([red = 0, green = 0, blue = 0]: number[]) => ((255 << 24) | (red << 16) | (green << 8) | blue) >>> 0;

/** Words on nothing, with soft edges. */
function logo(colour: number[]): Uint8ClampedArray {
  return new Uint8ClampedArray([255, 255, 90, 0, 0].flatMap(alpha => [...(alpha ? colour : [0, 0, 0]), alpha]));
}
