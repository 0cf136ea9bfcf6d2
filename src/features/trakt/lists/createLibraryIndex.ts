import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { requireAccount } from '../../../session/accountAtom';
import type { MediaType, Title } from './Title';

/** More than one library has of a few years. */
const MOST_ITEMS = 20_000;

export type LibraryIndex = ReturnType<typeof createLibraryIndex>;

/**
 * Finds titles in the user's library by name and year. The server is asked for whole years, each of them once: that is one
 * request for a page of titles, and none for most pages after it.
 */
export function createLibraryIndex(mediaType: MediaType) {
  let years = new Map<number, Promise<ReadonlyMap<string, BaseItemDto[]>>>();

  function loadYears(titles: readonly Title[]): void {
    const missing = [...new Set(titles.map(({ year }) => year))].filter(year => year && !years.has(year)) as number[];
    if (missing.length === 0) return;
    const asked = years;
    const items = askYears(mediaType, missing).catch(error => {
      appLogger.warning('Titles could not be looked up in the library', error);
      for (const year of missing) asked.delete(year); // the next page is another try
      return new Map();
    });
    for (const year of missing) asked.set(year, items);
  }

  return {
    /** The same titles, with what the library has of them. */
    async find(titles: readonly Title[]): Promise<Title[]> {
      loadYears(titles);
      const known = years;
      return Promise.all(
        titles.map(async title => {
          const items = (await known.get(title.year ?? 0))?.get(keyOf(title.name, title.year)) ?? [];
          return items.length === 1 ? { ...title, inLibrary: items[0] } : title; // of several, nobody knows which
        }),
      );
    },

    /** The library has changed. */
    forget(): void {
      years = new Map();
    },
  };
}

async function askYears(mediaType: MediaType, years: readonly number[]): Promise<ReadonlyMap<string, BaseItemDto[]>> {
  const { server, userId } = requireAccount();
  const answer = await ask(server, operations.getItems, {
    userId,
    years,
    includeItemTypes: [mediaType === 'movie' ? 'movie' : 'series'],
    recursive: true,
    fields: ['originalTitle'],
    enableTotalRecordCount: false,
    limit: MOST_ITEMS,
  });
  const found = new Map<string, BaseItemDto[]>();
  for (const item of answer?.items ?? []) {
    const { name = '', originalTitle = name, productionYear } = item;
    for (const key of new Set([keyOf(name, productionYear), keyOf(originalTitle, productionYear)])) {
      found.set(key, [...(found.get(key) ?? []), item]);
    }
  }
  return found;
}

/** Without what people write in different ways, and the year, which a server takes over from a file's name. */
function keyOf(name: string, year?: number): string {
  const letters = name.replace(`(${year})`, '').normalize('NFKD').toLowerCase();
  return `${year} ${letters.replace(/[^\p{L}\p{N}]/gu, '') || letters}`;
}
