import type { BaseItemDto } from '../api/jellyfin/models';

/** With the name of its version, where it says more than that of the item. */
export function nameDownload({ name = '', mediaSources }: BaseItemDto): string {
  const version = mediaSources?.[0]?.name?.replace(name, '').replace(/^[\s-]+|(?<![\s-])[\s-]+$/g, '');
  return [name, version].filter(Boolean).join(' - ');
}
