import { texts } from '../l10n';

const MS_PER_MINUTE = 60_000;

/** Such as "2 hours 05 minutes", or "2 Stunden 5 Minuten". Seconds are dropped; an hour in English is followed by a blank. */
export function formatDurationInWords(milliseconds: number): string {
  const allMinutes = Math.trunc(milliseconds / MS_PER_MINUTE);
  const hours = Math.trunc(allMinutes / 60);
  const minutes = ((allMinutes % 60) + 60) % 60;
  if (texts.localeName !== 'en') {
    const parts = [hours > 0 && withUnit(hours, 'hour'), minutes > 0 && withUnit(minutes, 'minute')];
    return parts.filter(Boolean).join(' ');
  }
  const hourPart = hours > 0 ? `${hours} hour${hours === 1 ? '' : 's'} ` : '';
  const minutePart =
    minutes > 0 ? `${String(minutes).padStart(hours > 0 ? 2 : 1, '0')} minute${minutes === 1 ? '' : 's'}` : '';
  return hourPart + minutePart;
}

const withUnit = (count: number, unit: 'hour' | 'minute') =>
  new Intl.NumberFormat(texts.localeName, { style: 'unit', unit, unitDisplay: 'long' }).format(count);
