import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../Account';
import type { Library } from '../session';

/** What the user sees of a server's libraries, in the user's own order. */
export async function listLibraries({ server, userId }: Account, signal: AbortSignal): Promise<Library[]> {
  const { items = [] } = (await ask(server, operations.getUserViews, { userId }, signal)) ?? {};
  return items.flatMap(({ id, name = '', ...library }) => (id ? { ...library, id, name } : []));
}
