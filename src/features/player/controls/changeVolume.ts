import { store } from '../../../core/host';
import { playback } from '../../../playback/playback';

const STEP = 5;

/** By one step of a key or a wheel. */
export function changeVolume(direction: number): void {
  const { currentVolume, isMuted } = store.get(playback.stateAtom);
  if (isMuted && direction <= 0) return; // it keeps the volume to come back to; a wheel also turns sideways
  void playback.setVolume((isMuted ? 0 : currentVolume) + Math.sign(direction) * STEP);
}
