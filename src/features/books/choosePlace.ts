import type { BookPlace } from '../../platform/Books';
import type { OpenBook } from '../../playback/targets/createBookReader';

/** A server counts the place in thousandths of a second, of which a page of a comic lasts one. */
const MOST_APART_SECONDS = 0.002;

/**
 * Where to read on: at the server's place, of which this device may know the exact words. A server that keeps no place,
 * as of a book without a length, or that could not be told of the last one, leaves it to this device.
 */
export function choosePlace({ entry, progress }: OpenBook, onDevice?: BookPlace): BookPlace {
  const { playbackPositionTicks: ticks = 0, lastPlayedDate = 0 } = entry.item?.userData ?? {};
  const isFromBeginning = progress === 0 && ticks > 0; // as the user has chosen
  const isUntold = (onDevice?.untoldAtMs ?? 0) > new Date(lastPlayedDate).getTime();
  const isSame = Math.abs((onDevice?.progress ?? 0) - progress) * entry.durationSeconds < MOST_APART_SECONDS;
  return onDevice && (isSame || (isUntold && !isFromBeginning)) ? onDevice : { progress };
}
