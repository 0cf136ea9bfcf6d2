import type { PreferenceValue } from '../../platform/Preferences';

/** What decides when somebody who uses the app gladly is asked about it. */
export interface RatingRecord {
  /** In seconds since 1970. */
  notBefore: number;
  launches: number;
  /** They have answered. */
  isOver: boolean;
}

const KEYS = {
  notBefore: 'ratingPromptNotBefore',
  launches: 'ratingPromptLaunches',
  isOver: 'ratingPromptIsOver',
} as const;
const DAY = 86_400;
const FEWEST_LAUNCHES = 6;

interface Preferences {
  read(key: string): PreferenceValue | undefined;
  store(key: string, value: PreferenceValue): Promise<void>;
}

export function readRating(preferences: Pick<Preferences, 'read'>, now: number): RatingRecord {
  const [notBefore, launches] = [preferences.read(KEYS.notBefore), preferences.read(KEYS.launches)];
  return {
    notBefore: typeof notBefore === 'number' ? notBefore : now + 2 * DAY,
    launches: typeof launches === 'number' ? launches : 0,
    isOver: preferences.read(KEYS.isOver) === true,
  };
}

export async function storeRating(preferences: Pick<Preferences, 'store'>, record: RatingRecord): Promise<void> {
  const names = Object.keys(KEYS) as (keyof typeof KEYS)[];
  await Promise.all(names.map(name => preferences.store(KEYS[name], record[name])));
}

export const isTimeForRating = ({ notBefore, launches, isOver }: RatingRecord, now: number): boolean =>
  now > notBefore && launches >= FEWEST_LAUNCHES && !isOver;

export const afterLaunch = (record: RatingRecord): RatingRecord => ({ ...record, launches: record.launches + 1 });

export const afterLater = (record: RatingRecord, now: number): RatingRecord => ({
  ...record,
  notBefore: now + 4 * DAY,
  launches: record.launches - 3,
});
