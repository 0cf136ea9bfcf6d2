import type { DownloadTrouble } from '../platform/Downloads';
import type { Texts } from './en';

/** One sentence for the user. */
export const nameDownloadTrouble = (trouble: DownloadTrouble, { downloadTroubles }: Texts): string =>
  downloadTroubles[trouble];
