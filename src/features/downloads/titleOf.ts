import type { BaseItemDto } from '../../api/jellyfin/models';
import { nameDownload } from '../../downloads/nameDownload';
import { texts } from '../../l10n';

/** Tells apart what a list may hold together: episodes by their place, films by their version where there are several. */
export function titleOf(item: BaseItemDto): string {
  const { type, name = '', indexNumber = 0, parentIndexNumber = 0, mediaSources = [] } = item;
  if (type === 'episode') return `${texts.seasonEpisodeShort(indexNumber, parentIndexNumber)} - ${name}`;
  return mediaSources.length > 1 ? nameDownload(item) : name;
}
