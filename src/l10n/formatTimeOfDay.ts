import { texts } from './texts';

let latest: { localeName: string; format: Intl.DateTimeFormat } | undefined;

/** On the user's clock: "9:35 PM". */
export function formatTimeOfDay(moment: number): string {
  const { localeName } = texts;
  // Kept, as the browser takes many milliseconds to make one.
  if (latest?.localeName !== localeName)
    latest = { localeName, format: new Intl.DateTimeFormat(localeName, { timeStyle: 'short' }) };
  return latest.format.format(moment);
}
