import { type Place, readWindowPlace } from '../../../../playback/windows/readWindowPlace';
import { isStill } from '../../../../ui/isStill';

const LASTS_MS = 200;
const STEP_MS = 16;

/** Brings this window to another place. Only one that the app has opened itself can move. */
export function moveWindow(to: Place): Promise<void> {
  const from = readWindowPlace();
  const beganAt = performance.now();
  const lastsMs = isStill() ? 0 : LASTS_MS;
  return new Promise(resolve => {
    const step = () => {
      const share = Math.min(1, (performance.now() - beganAt) / (lastsMs || 1));
      const rest = (1 - share) ** 3;
      const between = (side: keyof Place) => Math.round(to[side] + (from[side] - to[side]) * rest);
      window.resizeTo(between('width'), between('height'));
      window.moveTo(between('left'), between('top'));
      if (share === 1) resolve();
      else setTimeout(step, STEP_MS); // a covered window draws no frames
    };
    step();
  });
}
