import { texts } from './texts';

let latest: { key: string; format: Intl.DateTimeFormat } | undefined;

/** On the user's clock: "9:35 PM". */
export function formatTimeOfDay(moment: number): string {
  const { localeName } = texts;
  // Kept, as the browser takes many milliseconds to make one. It stays in the time zone in which it was made.
  const key = `${localeName} ${new Date().getTimezoneOffset()}`;
  if (latest?.key !== key) latest = { key, format: new Intl.DateTimeFormat(localeName, { timeStyle: 'short' }) };
  return latest.format.format(moment);
}
