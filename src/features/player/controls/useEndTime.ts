import { useNow } from '../../../ui/useNow';
import { formatEndTime } from './formatEndTime';
import { useTimes } from './useTimes';

/** When the entry will be over, on the user's clock, or what plays for so many seconds after it. */
export function useEndTime(secondsAfter = 0): string | undefined {
  const { secondsLeft, speed } = useTimes();
  useNow(); // while it rests, only the clock goes on
  return secondsLeft === undefined ? undefined : formatEndTime((secondsLeft + secondsAfter) / speed);
}
