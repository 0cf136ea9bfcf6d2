import { expect, it } from 'vitest';
import { comparePlaces } from './comparePlaces';

const EVENING = '2026-01-01T20:00:00Z';
const leftAt = (time: string, isTold = false) => ({
  ...{ userId: 'anna', positionTicks: 5, isTold },
  leftAtMs: Date.parse(time),
});

it.each<[what: string, ...Parameters<typeof comparePlaces>, whose: ReturnType<typeof comparePlaces>]>([
  ['a film that was never begun', undefined, {}, undefined],
  ['what was begun on another device', undefined, { lastPlayedDate: EVENING, playbackPositionTicks: 7 }, 'server'],
  ['what the server has heard of, but not when', undefined, { playbackPositionTicks: 7 }, 'server'],
  ['what was watched on a journey', leftAt('2026-01-01T21:00:00Z'), { lastPlayedDate: EVENING }, 'here'],
  ['what was begun on a journey', leftAt(EVENING), {}, 'here'],
  ['what went on elsewhere after the journey', leftAt('2026-01-01T19:00:00Z'), { lastPlayedDate: EVENING }, 'server'],
  ['what the server has heard of', leftAt(EVENING, true), { playbackPositionTicks: 5 }, undefined],
  ['what was marked as not seen since', leftAt(EVENING, true), { playbackPositionTicks: 0 }, 'server'],
])('knows the newest place of %s', (_, here, onServer, whose) => {
  expect(comparePlaces(here, onServer)).toBe(whose);
});
