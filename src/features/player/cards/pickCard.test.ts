import { expect, it } from 'vitest';
import { pickCard } from './pickCard';
import type { Segment } from './Segment';

const mark = (kind: Segment['kind'], startSeconds: number, endSeconds: number): Segment => ({
  ...{ kind, startSeconds, endSeconds },
  skipToSeconds: endSeconds,
});
const EPISODE = {
  length: 2400,
  segments: [mark('intro', 60, 90), mark('credits', 2340, 2400)],
  hasNext: true,
  isNextHidden: false,
};
const earlyCredits = [mark('credits', 2300, 2370)];

it.each<[string, Partial<typeof EPISODE> & { seconds: number }, string | undefined]>([
  ['nothing before the intro', { seconds: 60 }, undefined],
  ['the intro', { seconds: 61 }, 'intro'],
  ['nothing at its end', { seconds: 90 }, undefined],
  ['the next episode, not the credits that lead there', { seconds: 2350 }, 'next'],
  ['nothing to who wants to see the credits', { seconds: 2350, isNextHidden: true }, undefined],
  ['the credits of the last episode', { seconds: 2350, hasNext: false }, 'credits'],
  ['credits with a scene behind them', { seconds: 2350, segments: earlyCredits }, 'credits'],
  ['the next episode in that scene', { seconds: 2371, segments: earlyCredits }, 'next'],
  ['the next part of a long film sooner', { seconds: 7000, length: 7200 }, 'next'],
  ['nothing more at the very end', { seconds: 2400 }, undefined],
  ['nothing in the first half of a clip', { seconds: 30, length: 64 }, undefined],
  ['the intro of a very short episode', { seconds: 61, length: 100 }, 'intro'],
  ['nothing on a live channel', { seconds: 5000, length: 0, segments: [] }, undefined],
])('offers %s', (_name, moment, expected) => {
  const card = pickCard({ ...EPISODE, ...moment });
  expect(card?.kind === 'skip' ? card.segment.kind : card?.kind).toBe(expected);
});
