import { texts } from '../../l10n';

/** Such as "5 minutes left". Minutes are full ones, and hours come with every tenth: nobody waits by the second. */
export function formatTimeLeft(seconds: number): string {
  if (seconds < 60) return texts.underAMinuteLeft;
  const minutes = Math.ceil(seconds / 60);
  if (minutes < 60) return texts.timeLeft(withUnit(minutes, 'minute'));
  return texts.timeLeft(withUnit(minutes / 60, 'hour'));
}

const withUnit = (count: number, unit: 'hour' | 'minute') =>
  new Intl.NumberFormat(texts.localeName, {
    style: 'unit',
    unit,
    unitDisplay: 'long',
    maximumFractionDigits: count < 10 ? 1 : 0,
  }).format(count);
