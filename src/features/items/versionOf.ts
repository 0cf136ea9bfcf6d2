import type { BaseItemDto } from '../../api/jellyfin/models';

/** A version of a film as the item of its own that it is on the server. The first one is the film itself. */
export function versionOf(item: BaseItemDto, mediaSourceIndex = -1): BaseItemDto {
  const { id, mediaSources = [] } = item;
  const versionId = mediaSources.length > 1 ? mediaSources[mediaSourceIndex]?.id : undefined;
  return versionId && versionId !== id ? { ...item, id: versionId } : item;
}
