import { texts } from '../l10n';

/** Such as "18 MB/s" or "400 kB/s". Empty before anything was measured. */
export function formatSpeed(bytesPerSecond: number | undefined): string {
  if (bytesPerSecond === undefined || bytesPerSecond < 0) return '';
  if (bytesPerSecond === 0) return '-- MB/s';
  const isFast = bytesPerSecond >= 1_000_000;
  const count = Math.round(bytesPerSecond / (isFast ? 1_000_000 : 1000));
  return `${count.toLocaleString(texts.localeName)} ${isFast ? 'MB/s' : 'kB/s'}`;
}
