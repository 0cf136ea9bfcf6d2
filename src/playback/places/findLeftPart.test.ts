import { expect, it } from 'vitest';
import { findLeftPart } from './findLeftPart';

const part = (playbackPositionTicks = 0, day = 0, played = false) => ({
  userData: {
    playbackPositionTicks,
    played,
    lastPlayedDate: day ? (`2026-03-0${day}T20:00:00.123456Z` as const) : undefined,
  },
});

it.each([
  ['the beginning of a film that was never seen', [part(), part()], 0, 0],
  ['the first part', [part(300_000_000, 1), part()], 0, 30],
  ['the second part, once the first one is over', [part(0, 1, true), part(300_000_000, 2)], 1, 30],
  ['the second part, when it had just begun', [part(0, 1, true), part(0, 2)], 1, 0],
  ['the beginning, when all is over', [part(0, 1, true), part(0, 2, true)], 0, 0],
  ['the first part, when the film was begun again', [part(300_000_000, 3), part(900_000_000, 2)], 0, 30],
  ['the beginning, when the film was marked as seen', [part(0, 3, true), part(900_000_000, 2)], 0, 0],
])('goes on at %s', (_, parts, index, seconds) => {
  expect(findLeftPart(parts)).toEqual({ index, seconds });
});
