import { formatEndTime } from '../controls/formatEndTime';
import { useTimes } from '../controls/useTimes';

/** When the film will be over, on the user's clock. */
export function EndTime({ speed }: { speed: number }) {
  const { seconds, length } = useTimes();
  return length === 0 ? null : formatEndTime((length - seconds) / speed);
}
