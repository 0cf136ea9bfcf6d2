import { ask } from '../../api/ask';
import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { SEARCH_LIMIT } from '../../api/jellyfin/SEARCH_LIMIT';
import type { ListPart } from '../../core/LongList';
import { requireAccount } from '../../session/accountAtom';

/** All items of these kinds with this text in their name, from the given one on. */
export async function searchItems(
  searchTerm: string,
  kinds: readonly BaseItemKind[],
  startIndex: number,
  signal: AbortSignal,
): Promise<ListPart<BaseItemDto>> {
  const { server, userId } = requireAccount();
  const [answer, persons] = await Promise.all([
    ask(
      server,
      operations.getItems,
      {
        userId,
        searchTerm,
        includeItemTypes: kinds,
        recursive: true,
        sortBy: ['sortName'],
        sortOrder: ['ascending'],
        startIndex,
        limit: SEARCH_LIMIT,
        fields: ['canDownload', 'canDelete'],
      },
      signal,
    ),
    kinds.includes('person') ? ask(server, operations.getPersons, { userId, searchTerm }, signal) : undefined,
  ]);
  const { items = [], totalRecordCount: total = 0 } = answer ?? {};
  if (!persons) return { items, total };
  const people = addPersons(items, persons.items ?? []);
  return { items: people, total: people.length };
}

/** Those that are in both lists once. */
function addPersons(items: readonly BaseItemDto[], persons: readonly BaseItemDto[]): readonly BaseItemDto[] {
  const known = new Set(items.map(({ id }) => id));
  const nameOf = ({ name = '' }: BaseItemDto) => name;
  const others = persons.filter(({ id }) => !known.has(id));
  return [...items, ...others.sort((a, b) => (nameOf(a) < nameOf(b) ? -1 : 1))];
}
