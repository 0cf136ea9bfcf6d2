import { texts } from '../../l10n';
import { formatDurationInWords } from '../../ui/formatDurationInWords';

const MS_PER_MINUTE = 60_000;

/** Such as "5 minutes left". Nobody waits by the second. */
export function formatTimeLeft(seconds: number): string {
  if (seconds < 60) return texts.underAMinuteLeft;
  const minutes = Math.ceil(seconds / 60);
  return texts.timeLeft(formatDurationInWords(minutes * MS_PER_MINUTE).trim());
}
