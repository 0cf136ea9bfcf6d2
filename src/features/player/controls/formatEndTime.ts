import { texts } from '../../../l10n';

/** On the user's clock: "Ends at 9:35 PM". */
export function formatEndTime(secondsFromNow: number): string {
  const end = new Date(Date.now() + secondsFromNow * 1000);
  return texts.endsAt(end.toLocaleTimeString(texts.localeName, { timeStyle: 'short' }));
}
