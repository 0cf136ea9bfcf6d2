import { ask } from '../../api/ask';
import { fromStore } from '../../api/http/fromStore';
import type {
  BaseItemDto,
  BaseItemDtoQueryResult,
  ImageType,
  ItemFields,
  LibraryUpdateInfo,
  RecommendationDto,
} from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { LoadedValue } from '../../core/LoadedValue';
import type { Preferences } from '../../core/Preferences';
import type { Account } from '../../session/Account';
import { askFeatured } from './askFeatured';
import { askLatest } from './askLatest';
import { CARD_FIELDS } from './cardFields';
import { createRecommendations } from './createRecommendations';
import { createRowMemory } from './createRowMemory';
import type { LoadedSection } from './listHomeSections';

const CARD_IMAGES: readonly ImageType[] = ['primary', 'backdrop', 'thumb'];
const ROW_LENGTH = 10;
/** Rows that wait for each other, such as for the libraries, begin within it. */
const PAUSE_MS = 300;

type Items = readonly BaseItemDto[];

/** What one user sees on the home page of one server. */
export interface HomeData {
  /** The newest titles, for the banner. */
  readonly featured: LoadedValue<Items>;
  readonly recommendations: LoadedValue<readonly RecommendationDto[]>;
  rowOf(section: LoadedSection): LoadedValue<Items>;
  /** Whether there was something in it the last time. */
  isExpected(key: string): boolean;
  /** Whether it was ever seen. */
  isKnown(key: string): boolean;
  /** What was watched or heard has changed, and so has what comes next. More is to come: then only what is shown. */
  renewProgress(isMoreToCome?: boolean): void;
  renew(): Promise<void>;
  /** Asks once more for what could not be had. */
  retry(): void;
  /** A minute after a deletion servers look through the folder, and tell of titles there that have hardly changed. */
  isConcernedBy(changes: LibraryUpdateInfo): boolean;
  readonly isDear: true;
}

export function createHomeData(account: Account, preferences: Pick<Preferences, 'read' | 'store'>): HomeData {
  const { isExpected, isKnown, learn } = createRowMemory(preferences, account.userId);
  const rows = new Map<string, LoadedValue<Items>>();
  const running = new Set<Promise<Items>>();

  const featured = load('featuredItem', askFeatured);
  const { isDue, load: loadRecommendations } = createRecommendations(account, preferences, async () => {
    do await Promise.allSettled([...running, new Promise(resolve => setTimeout(resolve, PAUSE_MS))]);
    while (running.size > 0);
  });
  const recommendations = new LoadedValue(async signal => {
    const found = await loadRecommendations();
    if (!signal.aborted) learn('recommendations', found.length > 0);
    return found;
  });
  const hasFailed = (each: LoadedValue<unknown>) => each.getState().status === 'failed';
  return {
    featured,
    recommendations,
    isExpected,
    isKnown,
    rowOf(section) {
      const row = rows.get(section.key) ?? load(section.key, (asked, signal) => askRow(asked, section, signal));
      rows.set(section.key, row);
      return row;
    },
    renewProgress(isMoreToCome) {
      for (const key of ['resume', 'resumeaudio', 'upnext']) {
        const row = rows.get(key);
        void (isMoreToCome ? row?.renewShown() : row?.renew());
      }
    },
    async renew() {
      if (isDue()) void recommendations.renew(); // nobody waits for these
      await Promise.all([featured, ...rows.values()].map(each => each.renew()));
    },
    retry() {
      for (const each of [featured, ...rows.values(), recommendations].filter(hasFailed)) void each.renew();
    },
    isConcernedBy({ itemsUpdated = [], itemsAdded = [], itemsRemoved = [] }) {
      if (itemsUpdated.length === 0 || itemsAdded.length > 0 || itemsRemoved.length > 0) return true;
      const shown = [featured, ...rows.values()].flatMap(each => each.getState().value ?? []);
      return shown.some(({ id = '' }) => itemsUpdated.includes(id));
    },
    isDear: true,
  };

  /** At first it shows what was there the last time, until the server has answered. */
  function load(key: string, askFor: (account: Account, signal: AbortSignal) => Promise<Items>): LoadedValue<Items> {
    let isFirst = true;
    return new LoadedValue(async (signal, showEarlier) => {
      let earlier: Items = [];
      const findEarlier = async () => {
        earlier = await askFor({ ...account, server: fromStore(account.server) }, signal);
        if (earlier.length > 0) showEarlier(earlier);
      };
      if (isFirst) findEarlier().catch(() => {}); // the newest are on their way
      isFirst = false;
      const work = askFor(account, signal);
      running.add(work);
      try {
        const items = await work;
        if (!signal.aborted) learn(key, items.length > 0);
        return keepOrder(earlier, items);
      } finally {
        running.delete(work);
      }
    });
  }
}

/** What stands there already keeps its order, and what is new comes where the server has it. */
function keepOrder(earlier: Items, items: Items): Items {
  const places = new Map(earlier.map(({ id }, index) => [id, index]));
  const known = items.filter(({ id }) => places.has(id)).sort((a, b) => places.get(a.id)! - places.get(b.id)!);
  return items.map(item => (places.has(item.id) ? known.shift()! : item));
}

async function askRow(account: Account, section: LoadedSection, signal: AbortSignal): Promise<Items> {
  const { server, userId } = account;
  const common = { userId, limit: ROW_LENGTH, fields: CARD_FIELDS, enableImageTypes: CARD_IMAGES };
  switch (section.type) {
    case 'resume': {
      const fields: ItemFields[] = [...CARD_FIELDS, 'overview'];
      return itemsOf(ask(server, operations.getResumeItems, { ...common, fields, mediaTypes: ['video'] }, signal));
    }
    case 'resumeaudio': {
      const fields: ItemFields[] = [...CARD_FIELDS, 'path'];
      return itemsOf(ask(server, operations.getResumeItems, { ...common, fields, mediaTypes: ['audio'] }, signal));
    }
    case 'upnext':
      return itemsOf(ask(server, operations.getNextUp, { ...common, imageTypeLimit: 1 }, signal));
    case 'genres':
      return itemsOf(
        ask(
          server,
          operations.getGenres,
          {
            userId,
            limit: ROW_LENGTH,
            fields: CARD_FIELDS,
            isFavorite: true,
            sortBy: ['playCount', 'dateLastContentAdded'],
            sortOrder: ['descending'],
            enableTotalRecordCount: false,
          },
          signal,
        ),
      );
    case 'latestmedia':
      return askLatest(account, { ...common, parentId: section.libraryId }, signal);
  }
}

async function itemsOf(answer: Promise<BaseItemDtoQueryResult | undefined>): Promise<Items> {
  return (await answer)?.items ?? [];
}
