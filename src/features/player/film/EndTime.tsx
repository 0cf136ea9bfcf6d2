import { useNow } from '../../../ui/useNow';
import { formatEndTime } from '../controls/formatEndTime';
import { useTimes } from '../controls/useTimes';

/** When the film will be over, on the user's clock. */
export function EndTime() {
  const { secondsLeft, speed } = useTimes();
  useNow(); // while the film rests, only the clock goes on
  return secondsLeft === undefined ? null : formatEndTime(secondsLeft / speed);
}
