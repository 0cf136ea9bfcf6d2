import { texts } from '../../../l10n';

const FORMATS = {
  month: { month: 'long', year: 'numeric' },
  monthName: { month: 'long' },
  shortMonth: { month: 'short' },
  day: { weekday: 'long', day: 'numeric', month: 'short' },
  weekday: { weekday: 'long' },
  shortWeekday: { weekday: 'short' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

/** Kept, as the browser takes many milliseconds to make one. Each stays in the time zone in which it was made. */
const made = new Map<string, Intl.DateTimeFormat>();

/** In the words of the user's language, such as "Friday, Dec 18" for a day. */
export function formatDate(date: Date, look: keyof typeof FORMATS): string {
  const key = `${texts.localeName} ${look} ${new Date().getTimezoneOffset()}`;
  const format = made.get(key) ?? new Intl.DateTimeFormat(texts.localeName, FORMATS[look]);
  made.set(key, format);
  const words = format.format(date);
  return words.charAt(0).toUpperCase() + words.slice(1); // they stand alone, which some languages write large
}
