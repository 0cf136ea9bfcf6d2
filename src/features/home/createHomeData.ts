import { ask } from '../../api/ask';
import type {
  BaseItemDto,
  BaseItemDtoQueryResult,
  ImageType,
  ItemFields,
  RecommendationDto,
} from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { LoadedValue } from '../../core/LoadedValue';
import type { Account } from '../../session/Account';
import type { createRowMemory } from './createRowMemory';
import type { LoadedSection } from './listHomeSections';

const CARD_FIELDS: readonly ItemFields[] = ['primaryImageAspectRatio', 'canDelete', 'providerIds'];
const CARD_IMAGES: readonly ImageType[] = ['primary', 'backdrop', 'thumb'];
const ROW_LENGTH = 10;

type Items = readonly BaseItemDto[];

/** What one user sees on the home page of one server. */
export interface HomeData {
  /** The newest titles, for the banner. */
  readonly featured: LoadedValue<Items>;
  readonly recommendations: LoadedValue<readonly RecommendationDto[]>;
  rowOf(section: LoadedSection): LoadedValue<Items>;
  /** Whether there was something in it the last time. */
  isExpected(key: string): boolean;
  /** What was watched has changed, and so has what comes next. */
  renewProgress(): void;
  renew(): Promise<void>;
  readonly isDear: true;
}

export function createHomeData(account: Account, { isExpected, learn }: ReturnType<typeof createRowMemory>): HomeData {
  const rows = new Map<string, LoadedValue<Items>>();
  const load = <T>(key: string, ask: (signal: AbortSignal) => Promise<readonly T[]>) =>
    new LoadedValue(async signal => {
      const items = await ask(signal);
      if (!signal.aborted) learn(key, items.length > 0);
      return items;
    });
  const featured = load('featuredItem', signal => askFeatured(account, signal));
  const recommendations = load('recommendations', signal => askRecommendations(account, signal));
  return {
    featured,
    recommendations,
    isExpected,
    rowOf(section) {
      const row = rows.get(section.key) ?? load(section.key, signal => askRow(account, section, signal));
      rows.set(section.key, row);
      return row;
    },
    renewProgress() {
      for (const key of ['resume', 'upnext']) rows.get(key)?.renew();
    },
    async renew() {
      await Promise.all([featured, recommendations, ...rows.values()].map(each => each.renew()));
    },
    isDear: true,
  };
}

async function askFeatured({ server, userId }: Account, signal: AbortSignal): Promise<Items> {
  const fields: ItemFields[] = [...CARD_FIELDS, 'overview', 'taglines', 'genres'];
  const enableImageTypes: ImageType[] = ['backdrop', 'logo', 'primary'];
  const values = { userId, fields, enableImageTypes, limit: 6 };
  return (await ask(server, operations.getLatestItems, values, signal)) ?? [];
}

async function askRecommendations({ server, userId }: Account, signal: AbortSignal) {
  return (await ask(server, operations.getMovieRecommendations, { userId, fields: CARD_FIELDS }, signal)) ?? [];
}

async function askRow({ server, userId }: Account, section: LoadedSection, signal: AbortSignal): Promise<Items> {
  const common = { userId, limit: ROW_LENGTH, fields: CARD_FIELDS, enableImageTypes: CARD_IMAGES };
  switch (section.type) {
    case 'resume': {
      const fields: ItemFields[] = ['primaryImageAspectRatio', 'overview', 'canDelete', 'providerIds'];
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
      return (await ask(server, operations.getLatestItems, { ...common, parentId: section.libraryId }, signal)) ?? [];
  }
}

async function itemsOf(answer: Promise<BaseItemDtoQueryResult | undefined>): Promise<Items> {
  return (await answer)?.items ?? [];
}
