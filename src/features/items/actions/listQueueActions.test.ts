import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { STOPPED } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { createItemEntry } from '../../../playback/queue/QueueEntry';
import { listQueueActions } from './listQueueActions';

const namesOf = (id: string, type: BaseItemDto['type']) => listQueueActions({ id, type }).map(({ text }) => text());

it('offers what makes sense at an item’s place in the queue', () => {
  expect(namesOf('x', 'movie')).toEqual([]);
  playThird();
  expect(namesOf('x', 'movie')).toEqual(['Play next', 'Add to queue']);
  expect(namesOf('x', 'musicAlbum')).toEqual(['Play next', 'Add to queue', 'Instant mix']);
  expect(namesOf('b', 'movie')).toEqual(['Play next']);
  expect(namesOf('c', 'audio')).toEqual(['Instant mix']);
});

it('puts an entry right behind the one that plays, from both sides of it', () => {
  for (const id of ['a', 'd']) {
    playThird();
    void listQueueActions({ id })
      .find(({ text }) => text() === 'Play next')!
      .run();
    const { queue, currentItemIndex } = store.get(playback.stateAtom);
    expect(queue[currentItemIndex!]!.id).toBe('c');
    expect(queue[currentItemIndex! + 1]!.id).toBe(id);
  }
});

function playThird(): void {
  const queue = ['a', 'b', 'c', 'd'].map(id => createItemEntry({ id }));
  store.set(playback.stateAtom, { ...STOPPED, queue, currentItemIndex: 2 });
}
