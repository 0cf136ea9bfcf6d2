import { expect, it, vi } from 'vitest';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { listQueueActions } from './listQueueActions';

const queue = { ids: ['a', 'b', 'c', 'd'], currentIndex: 2, enqueue: vi.fn(), move: vi.fn(), remove: vi.fn() };
const namesOf = (id: string, type: BaseItemDto['type'], isInQueue?: boolean) =>
  listQueueActions({ id, type }, queue, isInQueue).map(({ text }) => text());

it('offers what makes sense at an item’s place in the queue', () => {
  expect(listQueueActions({ id: 'x' }, undefined)).toEqual([]);
  expect(namesOf('x', 'movie')).toEqual(['Add to queue']);
  expect(namesOf('x', 'musicAlbum')).toEqual(['Add to queue', 'Instant mix']);
  expect(namesOf('b', 'movie')).toEqual(['Play next']);
  expect(namesOf('c', 'audio')).toEqual(['Instant mix']);

  expect(namesOf('a', 'audio', true)).toEqual(['Remove from queue', 'Play next', 'Move to the end']);
  expect(namesOf('c', 'audio', true)).toEqual(['Move to the beginning', 'Move to the end']);
  expect(namesOf('d', 'audio', true)).toEqual(['Move to the beginning', 'Remove from queue', 'Play next']);
});

it('puts an entry right behind the one that plays, from both sides of it', () => {
  for (const id of ['a', 'd'])
    void listQueueActions({ id }, queue)
      .find(({ text }) => text() === 'Play next')!
      .run();
  expect(queue.move.mock.calls).toEqual([
    [0, 2],
    [3, 3],
  ]);
});
