import { texts } from '../../../l10n';
import { useTimes } from '../controls/useTimes';

/** When the film will be over, on the user's clock. */
export function EndTime({ speed }: { speed: number }) {
  const { seconds, length } = useTimes();
  if (length === 0) return null;
  const end = new Date(Date.now() + ((length - seconds) / speed) * 1000);
  return texts.endsAt(end.toLocaleTimeString(texts.localeName, { timeStyle: 'short' }));
}
