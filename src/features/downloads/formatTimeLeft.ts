import { texts } from '../../l10n';
import { formatDurationInWords } from '../../ui/formatDurationInWords';

const MS_PER_MINUTE = 60_000;

/** Such as "5 minutes left". Nobody waits by the second. */
export function formatTimeLeft(seconds: number): string {
  if (seconds < 60) return texts.underAMinuteLeft;
  const minutes = Math.ceil(seconds / 60);
  const time = minutes < 60 ? formatMinutes(minutes) : formatDurationInWords(minutes * MS_PER_MINUTE);
  return texts.timeLeft(time.trim());
}

const formatMinutes = (count: number) =>
  new Intl.NumberFormat(texts.localeName, { style: 'unit', unit: 'minute', unitDisplay: 'long' }).format(count);
