import { downloadNewsAtom, store } from '../../core/host';
import type { BookPlace } from '../../platform/Books';
import type { OpenBook } from '../../playback/targets/createBookReader';
import { serverStateAtom } from '../../session/session';
import { readMarks } from '../../session/userData';

/** A server counts the place in thousandths of a second, of which a page of a comic lasts one. */
const MOST_APART_SECONDS = 0.002;

/** Where to read on: at the known place, of which this device may have the exact words, or at a later one of this device. */
export function choosePlace(opened: OpenBook, onDevice?: BookPlace): BookPlace {
  const { entry, progress } = opened;
  const isSame = Math.abs((onDevice?.progress ?? 0) - progress) * entry.durationSeconds < MOST_APART_SECONDS;
  return onDevice && (isSame || isLater(onDevice, opened)) ? onDevice : { progress };
}

/**
 * Whether the server may not know of it: it could not be told, or is away, and what it has said is of an earlier day. A
 * download has a place of its own, which knows.
 */
function isLater({ untoldAtMs, toldAtMs = 0 }: BookPlace, { entry: { id, item = {} }, progress }: OpenBook): boolean {
  const { playbackPositionTicks: ticks = 0, lastPlayedDate = 0 } = readMarks(item);
  const isFromBeginning = progress === 0 && ticks > 0; // as the user has chosen
  if (isFromBeginning || store.get(downloadNewsAtom).has(id)) return false;
  const leftAtMs = untoldAtMs ?? (store.get(serverStateAtom) === 'reachable' ? 0 : toldAtMs);
  return leftAtMs > new Date(lastPlayedDate).getTime();
}
