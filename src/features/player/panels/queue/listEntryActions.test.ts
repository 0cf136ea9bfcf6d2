import { expect, it } from 'vitest';
import { store } from '../../../../core/host';
import { STOPPED } from '../../../../playback/PlaybackState';
import { playback } from '../../../../playback/playback';
import { createItemEntry } from '../../../../playback/queue/QueueEntry';
import { listEntryActions } from './listEntryActions';

it.each([
  ['first', 0, ['Play next', 'Move to the end', 'Remove from queue']],
  ['the one that plays', 2, ['Move to the beginning', 'Move to the end']],
  ['the one behind it', 3, ['Move to the beginning', 'Move to the end', 'Remove from queue']],
  ['last', 4, ['Play next', 'Move to the beginning', 'Remove from queue']],
])('offers what makes sense for an entry: %s', (_, index, names) => {
  const queue = play();
  const actions = listEntryActions(queue[index]!, { playbackPositionTicks: 9 }).filter(action => action !== 'line');
  const offered = actions.filter(({ isAvailable }) => isAvailable?.() ?? true).map(({ text }) => text());
  const always = ['Instant mix', 'Mark as favorite', 'Mark as played', 'Add to playlist'];
  expect(offered).toEqual(['Play from the beginning', ...names, ...always]);
});

it('takes out the entry that was pressed, though the same song stands there twice', () => {
  const [first, , , , last] = play();
  const remove = listEntryActions(last!, {}).find(action => action !== 'line' && action.text() === 'Remove from queue');
  (remove as { run(): void }).run();
  const { queue } = store.get(playback.stateAtom);
  expect([queue.includes(first!), queue.includes(last!)]).toEqual([true, false]);
});

function play() {
  const queue = ['same', 'b', 'c', 'd', 'same'].map(id => createItemEntry({ id, type: 'audio', mediaType: 'audio' }));
  store.set(playback.stateAtom, { ...STOPPED, queue, currentItemIndex: 2 });
  return queue;
}
