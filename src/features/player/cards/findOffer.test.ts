import { expect, it } from 'vitest';
import { STOPPED } from '../../../playback/PlaybackState';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { findOffer } from './findOffer';

const entryOf = (key: string, more: Partial<QueueEntry> = {}) => ({ key, ...more }) as QueueEntry;
const trailer = entryOf('trailer', { isBeforeFilm: true });
const film = entryOf('film');
const secondPart = entryOf('second part', { isFurtherPart: true });
const episode = entryOf('episode');

it.each([
  { queue: [film, episode], offer: episode },
  { queue: [film] },
  { queue: [trailer, film] },
  { queue: [film, secondPart] },
  { queue: [secondPart, episode], offer: episode },
])('offers $offer.key after $queue.0.key', ({ queue, offer }) => {
  expect(findOffer(queue[0]!, { ...STOPPED, queue, currentItemIndex: 0, repeatMode: 'RepeatNone' })).toBe(offer);
});
