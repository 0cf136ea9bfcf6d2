import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';

/** The rest of a film that lies in several files. */
export async function listAdditionalParts(
  { server, userId }: Account,
  { id, partCount = 1 }: BaseItemDto,
): Promise<readonly BaseItemDto[]> {
  if (!id || partCount < 2) return [];
  const answer = await ask(server, operations.getAdditionalParts, { itemId: id, userId });
  return answer?.items ?? [];
}
