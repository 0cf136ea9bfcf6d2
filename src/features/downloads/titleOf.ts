import type { BaseItemDto } from '../../api/jellyfin/models';
import { nameDownload } from '../../downloads/nameDownload';
import { texts } from '../../l10n';

/** Tells apart what a list may hold together: episodes by their place, films by their version. */
export function titleOf(item: BaseItemDto): string {
  const { type, name = '', indexNumber = 0, parentIndexNumber = 0 } = item;
  if (type === 'series') return name;
  if (type !== 'episode') return nameDownload(item);
  return `${texts.seasonEpisodeShort(indexNumber, parentIndexNumber)} - ${name}`;
}
