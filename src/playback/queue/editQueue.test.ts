import { expect, it } from 'vitest';
import type { PlaybackState } from '../PlaybackState';
import { insertEntries, moveEntry, removeEntry, restoreOrder, shuffleQueue } from './editQueue';
import { createMediaEntry } from './QueueEntry';

type Queue = Pick<PlaybackState, 'queue' | 'currentItemIndex'>;
const entry = (id: string) => createMediaEntry({ id, title: id, durationSeconds: 1, isVideo: false, url: '' });
const start: Queue = { queue: ['a', 'b', 'c', 'd', 'e'].map(entry), currentItemIndex: 1 };
/** The one that plays is in capitals. */
const show = ({ queue, currentItemIndex }: Queue) =>
  queue.map(({ id }, index) => (index === currentItemIndex ? id.toUpperCase() : id)).join('');

it.each<[what: string, change: () => Queue, result: string]>([
  ['to the beginning', () => moveEntry(start, 3, 0), 'daBce'],
  ['to the end', () => moveEntry(start, 0, 4), 'Bcdea'],
  ['of the one that plays', () => moveEntry(start, 1, 3), 'acdBe'],
  ['out', () => removeEntry(start, 0), 'Bcde'],
  ['in', () => insertEntries(start, 1, [entry('x')]), 'axBcde'],
])('keeps its place in what plays when an entry moves: %s', (_, change, result) => {
  expect(show(change())).toBe(result);
});

it('shuffles around what plays, and brings the order back when others have come and it has moved on', () => {
  const shuffled = shuffleQueue(start, () => 0);
  expect(show(shuffled)).toBe('cBdea');
  const later = insertEntries({ ...shuffled, currentItemIndex: 3 }, 5, [entry('x')]);
  expect(show(restoreOrder(later, start.queue))).toBe('abcdEx');
});
