import { readWindowPlace } from '../../../../playback/windows/readWindowPlace';
import { moveWindow } from './moveWindow';
import { sizeWindow } from './sizeWindow';

/** The share of the screen's width. */
const LARGE = 1 / 3;
const SMALL = 1 / 4;

let isLarge = false;

/** Between two sizes that leave room for other work. */
export async function toggleWindowSize(): Promise<void> {
  const { availLeft, availTop, availWidth: width, availHeight: height } = screen as Screen & Record<string, number>;
  const free = { left: availLeft ?? 0, top: availTop ?? 0, width, height };
  await moveWindow(sizeWindow(readWindowPlace(), free, isLarge ? SMALL : LARGE));
  isLarge = !isLarge;
}
