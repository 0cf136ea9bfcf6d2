import { formatTimeOfDay, texts } from '../../../l10n';

/** On the user's clock: "Ends at 9:35 PM". */
export const formatEndTime = (secondsFromNow: number): string =>
  texts.endsAt(formatTimeOfDay(Date.now() + secondsFromNow * 1000));
