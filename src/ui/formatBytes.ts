import { texts } from '../l10n';

const UNITS = [
  ['TB', 2 ** 40],
  ['GB', 2 ** 30],
  ['MB', 2 ** 20],
  ['KB', 2 ** 10],
] as const;

const TWO_DECIMALS = { minimumFractionDigits: 2, maximumFractionDigits: 2, useGrouping: false };

/** The size of a file as text. */
export function formatBytes(count: number, digits: Intl.NumberFormatOptions = TWO_DECIMALS): string {
  const unit = UNITS.find(([, size]) => count >= size);
  if (!unit) return `${count} B`;
  const [name, size] = unit;
  return `${(count / size).toLocaleString(texts.localeName, digits)} ${name}`;
}
