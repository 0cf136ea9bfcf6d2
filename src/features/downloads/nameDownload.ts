import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';

/** Tells apart what a list may hold together: episodes by their place, films by their version. */
export function nameDownload(item: BaseItemDto): string {
  const { type, name = '', indexNumber = 0, parentIndexNumber = 0, mediaSources } = item;
  if (type === 'episode') return `${texts.seasonEpisodeShort(indexNumber, parentIndexNumber)} - ${name}`;
  const version = type === 'series' ? undefined : mediaSources?.[0]?.name?.replace(name, '').trim();
  return [name, version].filter(Boolean).join(' - ');
}
