import { ask } from '../../api/ask';
import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { requireAccount } from '../../session/accountAtom';

/** All items of a kind with this text in their name. */
export async function searchItems(
  searchTerm: string,
  kind: BaseItemKind,
  signal: AbortSignal,
): Promise<readonly BaseItemDto[]> {
  const { server, userId } = requireAccount();
  const [items, persons] = await Promise.all([
    ask(
      server,
      operations.getItems,
      {
        userId,
        searchTerm,
        includeItemTypes: [kind],
        recursive: true,
        sortBy: ['sortName'],
        sortOrder: ['ascending'],
        fields: ['canDownload', 'canDelete'],
      },
      signal,
    ),
    kind === 'person' ? ask(server, operations.getPersons, { userId, searchTerm }, signal) : undefined,
  ]);
  return addPersons(items?.items ?? [], persons?.items ?? []);
}

/** Those that are in both lists once. */
function addPersons(items: readonly BaseItemDto[], persons: readonly BaseItemDto[]): readonly BaseItemDto[] {
  const known = new Set(items.map(({ id }) => id));
  const nameOf = ({ name = '' }: BaseItemDto) => name;
  const others = persons.filter(({ id }) => !known.has(id));
  return [...items, ...others.sort((a, b) => (nameOf(a) < nameOf(b) ? -1 : 1))];
}
