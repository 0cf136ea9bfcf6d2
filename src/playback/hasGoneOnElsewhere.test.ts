import { expect, it } from 'vitest';
import { hasGoneOnElsewhere } from './hasGoneOnElsewhere';

const begunAtMs = Date.parse('2026-01-01T20:00:00Z');
const HERE = { positionTicks: 5, begunAtMs, movedAtMs: Date.parse('2026-01-01T20:30:00Z'), knownAt: 100 };
const BEFORE = '2026-01-01T19:00:00Z';
const LATER = '2026-01-01T22:00:00Z';
const MINUTE = 600_000_000;
const FELL_SILENT = { ...HERE, positionTicks: 60 * MINUTE, seenFromTicks: 90 * MINUTE };

it.each<[what: string, expected: boolean, ...Parameters<typeof hasGoneOnElsewhere>]>([
  ['what began there later', true, HERE, { playbackPositionTicks: 3, lastPlayedDate: LATER }, 200],
  ['what went on there after it had begun here', true, HERE, { playbackPositionTicks: 7, lastPlayedDate: BEFORE }, 200],
  ['what was seen to its end there, or marked', true, HERE, { lastPlayedDate: BEFORE }, 200],
  ['what was only closed there', false, HERE, { playbackPositionTicks: 3, lastPlayedDate: BEFORE }, 200],
  ['what the server told before it knew the place here', false, HERE, { playbackPositionTicks: 7 }, 50],
  [
    'a place that the server has yet to hear',
    false,
    { ...HERE, knownAt: undefined },
    { playbackPositionTicks: 7 },
    200,
  ],
  [
    'a place to which the server has counted on by itself',
    false,
    FELL_SILENT,
    { playbackPositionTicks: 70 * MINUTE, lastPlayedDate: BEFORE },
    200,
  ],
  [
    'what went on there for longer',
    true,
    FELL_SILENT,
    { playbackPositionTicks: 80 * MINUTE, lastPlayedDate: BEFORE },
    200,
  ],
  ['what was marked there as seen', true, FELL_SILENT, { lastPlayedDate: BEFORE }, 200],
  ['what was marked there as unseen', true, { ...FELL_SILENT, positionTicks: 85 * MINUTE }, {}, 200],
  ['its own beginning', false, { ...HERE, begunAtMs: Date.now() }, { lastPlayedDate: '2999-01-01T00:00:00Z' }, 200],
  ['a beginning still on its way', false, { ...HERE, begunAtMs: undefined }, { lastPlayedDate: LATER }, 200],
])('knows of %s whether the user has gone on elsewhere', (_, expected, ...told) => {
  expect(hasGoneOnElsewhere(...told)).toBe(expected);
});
