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
/** No dark page is lighter. */
const DARK_TONE = 12;

/** The colour behind a logo. Most are made for dark pictures, and stand on them in both themes; the others get a light place. */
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
  const isReadOnDark = Contrast.ratioOfTones(lstarFromY(light / pixels.length), DARK_TONE) >= LEAST_CONTRAST;
  if (pixels.length === 0 || isReadOnDark) return 'transparent';
  const [source] = Score.score(QuantizerCelebi.quantize(pixels, MOST_COLOURS));
  return hexFromArgb(new SchemeTonalSpot(Hct.fromInt(source!), true, 0).onSurface);
}
