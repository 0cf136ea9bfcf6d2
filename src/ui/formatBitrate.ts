import { texts } from '../l10n';

const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1, useGrouping: false };

/** Such as "640 kbps" or "8.5 Mbps". */
export const formatBitrate = (bitsPerSecond: number): string =>
  bitsPerSecond <= 1_000_000
    ? `${Math.trunc(bitsPerSecond / 1000)} kbps`
    : `${(bitsPerSecond / 1_000_000).toLocaleString(texts.localeName, ONE_DECIMAL)} Mbps`;
