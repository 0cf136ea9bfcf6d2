import type { BaseItemDto } from '../api/jellyfin/models';
import type { Download } from '../platform/Downloads';

/** The files of an item, with the further ones of a film as far as they were downloaded too. Any version of it will do. */
export function listFilesHere(item: BaseItemDto, downloads: ReadonlyMap<string, Download>): readonly BaseItemDto[] {
  const { id = '', partCount = 1 } = item;
  const all = [...downloads.values()];
  const version = downloads.has(id) ? undefined : all.find(({ versionOf }) => versionOf === id);
  if (version) return [{ id: version.itemId }];
  if (partCount < 2) return [item];
  const others = all.filter(({ filmId }) => filmId === id);
  return [item, ...others.map(({ itemId: id }) => ({ id }))];
}
