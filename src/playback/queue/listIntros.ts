import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';

/** What the server shows before a film, as a cinema does. */
export async function listIntros({ server, userId }: Account, item: BaseItemDto): Promise<readonly BaseItemDto[]> {
  const { id, mediaType, type, status } = item;
  const mayHaveSome = id && mediaType === 'video' && type !== 'tvChannel' && status !== 'InProgress'; // a recording still being made
  if (!mayHaveSome) return [];
  const answer = await ask(server, operations.getIntros, { itemId: id, userId });
  return answer?.items ?? [];
}
