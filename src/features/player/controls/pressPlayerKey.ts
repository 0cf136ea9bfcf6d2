import { store } from '../../../core/host';
import { SKIP_SECONDS } from '../../../playback/createSkips';
import { nextIndexOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { type KeyName, plainKey } from './plainKey';

const read = () => store.get(playback.stateAtom);
const KEYS: Record<string, () => unknown> = {
  ' ': playback.togglePause,
  j: () => playback.skip(-SKIP_SECONDS),
  i: () => playback.skip(SKIP_SECONDS),
  n: () => nextIndexOf(read()) !== undefined && playback.next(),
  p: () => (read().currentItemIndex ?? 0) > 0 && playback.previous(),
  s: playback.close,
};

/** The keys of a keyboard that all players have while the focus is in one. False for others. */
export function pressPlayerKey(event: KeyName): boolean {
  const key = plainKey(event);
  const act = KEYS[key];
  if (!act || (key === ' ' && read().status === 'Error')) return false; // it presses "Retry"
  act();
  return true;
}
