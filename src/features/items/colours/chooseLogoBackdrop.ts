import {
  argbFromRgb,
  Hct,
  hexFromArgb,
  QuantizerCelebi,
  SchemeTonalSpot,
  Score,
} from '@material/material-color-utilities';

const MOST_COLOURS = 128;
/** What large words need, and a logo is no smaller. */
const LEAST_CONTRAST = 3;
const BLACK_SURFACE = 0.01;

/**
 * The colour behind a logo, as a value for a style sheet that knows both themes. Most logos are made for dark pictures,
 * so on a light page they get a dark place. One that couldn't be read there stands on the page itself, and on a dark page
 * it gets a light place.
 */
export function chooseLogoBackdrop(rgba: Uint8ClampedArray): string {
  const pixels: number[] = [];
  let [light, weight] = [0, 0];
  for (let at = 0; at < rgba.length; at += 4) {
    const [red, green, blue, alpha] = rgba.subarray(at, at + 4) as unknown as [number, number, number, number];
    light += luminance(red, green, blue) * alpha;
    weight += alpha;
    if (alpha === 255) pixels.push(argbFromRgb(red, green, blue));
  }
  if (pixels.length === 0) return 'transparent';
  const [source] = Score.score(QuantizerCelebi.quantize(pixels, MOST_COLOURS));
  const place = (isDark: boolean) => hexFromArgb(new SchemeTonalSpot(Hct.fromInt(source!), isDark, 0).onSurface);
  const isReadOnDark = (light / weight + 0.05) / (BLACK_SURFACE + 0.05) >= LEAST_CONTRAST;
  return isReadOnDark ? `light-dark(${place(false)}, transparent)` : `light-dark(transparent, ${place(true)})`;
}

const luminance = (red: number, green: number, blue: number) =>
  0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);

const linear = (channel: number) => (channel / 255) ** 2.2;
