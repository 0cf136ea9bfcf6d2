import { readInk } from './describeInk';
import type { TextLook } from './describeLook';

const FROM_TABLET = '(width >= 768px)';
/** A part of the window: large words need the room. */
const WIDEST_MARGIN = 0.075;

/** The usual size of words where the pages lie, times the user's wish. */
export function readTextLook(element: HTMLElement, textScale: number, isOriginal: boolean): TextLook {
  const pixel = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16;
  const usual = matchMedia(FROM_TABLET).matches ? 20 : 19;
  const margin = Math.min(24 * pixel, WIDEST_MARGIN * element.clientWidth);
  return { fontSize: usual * pixel * textScale, margin, ink: readInk(element, isOriginal) };
}
