import { expect, it } from 'vitest';
import { isGoodMoment } from './askInGoodMoment';
import { afterLater, afterLaunch, isTimeForRating, readRating, storeRating } from './ratingRecord';

const DAY = 86_400;

it('asks from the sixth start and the third day on, and after "later" again in some days', async () => {
  const stored = new Map<string, number | boolean | string>();
  const preferences = {
    read: (key: string) => stored.get(key),
    store: async (key: string, value: number | boolean | string) => void stored.set(key, value),
  };
  const launch = (now: number) => storeRating(preferences, afterLaunch(readRating(preferences, now)));
  const isTime = (now: number) => isTimeForRating(readRating(preferences, now), now);

  for (let start = 0; start < 5; start++) await launch(start);
  expect(isTime(3 * DAY)).toBe(false);
  await launch(5);
  expect(isTime(DAY)).toBe(false);
  expect(isTime(3 * DAY)).toBe(true);

  await storeRating(preferences, afterLater(readRating(preferences, 3 * DAY), 3 * DAY));
  expect(readRating(preferences, 0)).toEqual({ notBefore: 7 * DAY, launches: 3, isOver: false });
  for (let start = 0; start < 3; start++) await launch(4 * DAY);
  expect(isTime(6 * DAY)).toBe(false);
  expect(isTime(8 * DAY)).toBe(true);

  await storeRating(preferences, { ...readRating(preferences, 0), isOver: true });
  expect(isTime(99 * DAY)).toBe(false);
});

it.each([
  ['nothing is in the way', {}, true],
  ['something plays', { isPlaying: true }, false],
  ['something lies over the page', { isPageCovered: true }, false],
  ['a line asks already', { isAsking: true }, false],
  ['the last question was a moment ago', { msSinceLastQuestion: 60_000 }, false],
])('knows whether it may ask when %s', (_, change, expected) => {
  const quiet = { isPlaying: false, isPageCovered: false, isAsking: false, msSinceLastQuestion: 9e9 };
  expect(isGoodMoment({ ...quiet, ...change })).toBe(expected);
});
