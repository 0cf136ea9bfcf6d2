import { afterEach, expect, it, vi } from 'vitest';
import type { ApiRequest } from '../../../api/http/ApiRequest';
import type { ApiClient } from '../../../api/http/createApiClient';
import { openMonths } from './openMonths';
import type { Release } from './Release';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

afterEach(() => void vi.unstubAllEnvs());

/** Has an episode every 90 minutes, and gives those of the days of Greenwich that it is asked for. */
const client = {
  address: 'http://backend.example',
  async send({ query, read }: ApiRequest) {
    const start = Date.parse(String(query?.startDate));
    const count = Number(query?.days) * 16;
    const episodes = Array.from({ length: count }, (_, index) => ({
      first_aired: new Date(start + index * 1.5 * HOUR_MS).toISOString(),
      episode: { season: 1, number: index },
      show: { title: 'Night Ferry', ids: { tmdb: 5 } },
    }));
    return { data: read!(episodes) };
  },
} as unknown as ApiClient;

it.each(['Pacific/Kiritimati', 'America/Los_Angeles', 'Asia/Kolkata', 'Europe/Berlin'])(
  'has all of a month with 500 episodes on the days of %s, also when the clocks change',
  async timeZone => {
    vi.stubEnv('TZ', timeZone);
    const month = openMonths(client)(new Date(2026, 2, 31, 12));
    await month.reload();
    const found = month.getState().value!;
    const days = new Intl.DateTimeFormat('sv', { timeZone });
    const expected = new Map<string, number>();
    for (let airs = Date.UTC(2026, 1, 20); airs < Date.UTC(2026, 3, 9); airs += DAY_MS / 16) {
      const date = days.format(airs);
      if (date.startsWith('2026-03')) expected.set(date, (expected.get(date) ?? 0) + 1);
    }
    const counts = [...found].filter(([date]) => date.startsWith('2026-03')).map(([date, all]) => [date, all.length]);
    expect(counts).toEqual([...expected]);
  },
);

it('asks the backend for the picture of a series by its number and size alone', async () => {
  const month = openMonths(client)(new Date(2026, 2, 15));
  await month.reload();
  const [[release]] = month.getState().value!.values() as unknown as [Release[]];
  expect(release!.picture?.url).toBe('http://backend.example/images/fetch?size=w533_and_h300_bestv2&tmdbId=5');
});
