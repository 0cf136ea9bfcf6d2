import { texts } from '../l10n';
import type { Download } from '../platform/Downloads';
import { formatBytes } from '../ui/formatBytes';

/** Why it waits, has failed or begins again, in a sentence for the user. */
export function describeTrouble({ trouble, lackingBytes = 0 }: Pick<Download, 'trouble' | 'lackingBytes'>) {
  if (trouble === 'full' && lackingBytes > 0)
    return texts.diskLacks(formatBytes(lackingBytes, { maximumFractionDigits: 1 }));
  return trouble && texts.downloadTroubles[trouble];
}
