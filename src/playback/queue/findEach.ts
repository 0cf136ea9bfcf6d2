import { ask } from '../../api/ask';
import { isMissing } from '../../api/http/isMissing';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';

/**
 * Asks for each alone, as servers list neither the further files of a film nor its other versions. Those that aren't there
 * for this user are left out.
 */
export async function findEach({ server, userId }: Account, itemIds: readonly string[]): Promise<BaseItemDto[]> {
  const questions = itemIds.map(itemId =>
    ask(server, operations.getItem, { itemId, userId }).catch(error => {
      if (!isMissing(error)) throw error;
    }),
  );
  return (await Promise.all(questions)).flatMap(item => item ?? []);
}
