import {
  argbFromRgb,
  Contrast,
  Hct,
  hexFromArgb,
  lstarFromArgb,
  lstarFromY,
  QuantizerCelebi,
  SchemeTonalSpot,
  Score,
  yFromLstar,
} from '@material/material-color-utilities';

const MOST_COLOURS = 128;
/** What large words need, and a logo is no smaller. */
const LEAST_CONTRAST = 3;
/** No dark place and no dark page is lighter. */
const DARK_TONE = 12;

/**
 * The colour behind a logo, as a value for a style sheet that knows both themes. Most logos are made for dark pictures,
 * so on a light page they get a dark place. One that couldn't be read there stands on the page itself, and on a dark page
 * it gets a light place.
 */
export function chooseLogoBackdrop(rgba: Uint8ClampedArray): string {
  const pixels: number[] = [];
  let light = 0;
  for (let at = 0; at < rgba.length; at += 4) {
    const [red, green, blue, alpha] = rgba.subarray(at, at + 4) as unknown as [number, number, number, number];
    if (alpha < 255) continue;
    const pixel = argbFromRgb(red, green, blue);
    pixels.push(pixel);
    light += yFromLstar(lstarFromArgb(pixel));
  }
  if (pixels.length === 0) return 'transparent';
  const [source] = Score.score(QuantizerCelebi.quantize(pixels, MOST_COLOURS));
  const place = (isDark: boolean) => hexFromArgb(new SchemeTonalSpot(Hct.fromInt(source!), isDark, 0).onSurface);
  const isReadOnDark = Contrast.ratioOfTones(lstarFromY(light / pixels.length), DARK_TONE) >= LEAST_CONTRAST;
  return isReadOnDark ? `light-dark(${place(false)}, transparent)` : `light-dark(transparent, ${place(true)})`;
}
