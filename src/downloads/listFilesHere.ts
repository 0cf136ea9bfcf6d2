import type { BaseItemDto } from '../api/jellyfin/models';
import type { Download } from '../platform/Downloads';

/** The files of an item, with the further ones of a film as far as they were downloaded too. */
export function listFilesHere(item: BaseItemDto, downloads: ReadonlyMap<string, Download>): readonly BaseItemDto[] {
  if ((item.partCount ?? 1) < 2) return [item];
  const others = [...downloads.values()].filter(({ filmId }) => filmId === item.id);
  return [item, ...others.map(({ itemId: id }) => ({ id }))];
}
