import { readInk } from './describeInk';
import type { TextLook } from './describeLook';

const FROM_TABLET = '(width >= 768px)';

/** The usual size of words where the pages lie, times the user's wish. */
export function readTextLook(element: HTMLElement, textScale: number, isOriginal: boolean): TextLook {
  const pixel = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16;
  const usual = matchMedia(FROM_TABLET).matches ? 20 : 19;
  return { fontSize: usual * pixel * textScale, margin: 24 * pixel, ink: readInk(element, isOriginal) };
}
