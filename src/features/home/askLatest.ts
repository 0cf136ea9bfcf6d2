import { ask } from '../../api/ask';
import type { BaseItemDto, BaseItemKind, ImageType, ItemFields } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';

interface Wishes {
  fields: readonly ItemFields[];
  enableImageTypes: readonly ImageType[];
  limit: number;
  parentId?: string;
  /** Of what has a file: albums and series come with theirs. */
  includeItemTypes?: readonly BaseItemKind[];
}

/** The newest titles. Of an album the server counts only the tracks that are new too, which is no number to show. */
export async function askLatest(
  { server, userId }: Account,
  wishes: Wishes,
  signal: AbortSignal,
): Promise<readonly BaseItemDto[]> {
  const items = (await ask(server, operations.getLatestItems, { ...wishes, userId }, signal)) ?? [];
  return items.map(item => ({ ...item, childCount: undefined }));
}
