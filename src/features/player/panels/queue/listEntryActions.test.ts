import { atom } from 'jotai';
import { expect, it, vi } from 'vitest';
import { store } from '../../../../core/host';
import { STOPPED } from '../../../../playback/PlaybackState';
import { playback } from '../../../../playback/playback';
import { createItemEntry } from '../../../../playback/queue/QueueEntry';
import type { PageStack } from '../../../../ui/PageStack';
import { listEntryActions } from './listEntryActions';

vi.mock('../../../../session/accountAtom', () => ({ accountAtom: atom({ userId: 'ada', isAdministrator: true }) }));

const PAGES = {} as PageStack;

it.each([
  ['first', 0, ['Play next', 'Move to the end', 'Remove from queue']],
  ['the one that plays', 2, ['Move to the beginning', 'Move to the end']],
  ['the one behind it', 3, ['Move to the beginning', 'Move to the end', 'Remove from queue']],
  ['last', 4, ['Play next', 'Move to the beginning', 'Remove from queue']],
])('offers what makes sense for an entry: %s', (_, index, names) => {
  const queue = play();
  const actions = listEntryActions(queue[index]!, { playbackPositionTicks: 9 }, PAGES).filter(
    action => action !== 'line',
  );
  const offered = actions.filter(({ isAvailable }) => isAvailable?.() ?? true).map(({ text }) => text());
  const marks = ['Instant mix', 'Mark as favorite', 'Mark as played', 'Download'];
  const server = ['Add to playlist', 'Media Info', 'Refresh metadata', 'Delete from library'];
  expect(offered).toEqual(['Play from the beginning', ...names, ...marks, ...server]);
});

it('takes out the entry that was pressed, though the same song stands there twice', () => {
  const [first, , , , last] = play();
  const remove = listEntryActions(last!, {}, PAGES).find(
    action => action !== 'line' && action.text() === 'Remove from queue',
  );
  (remove as { run(): void }).run();
  const { queue } = store.get(playback.stateAtom);
  expect([queue.includes(first!), queue.includes(last!)]).toEqual([true, false]);
});

function play() {
  const song = { type: 'audio', mediaType: 'audio', isFolder: false, canDownload: true, canDelete: true } as const;
  const queue = ['same', 'b', 'c', 'd', 'same'].map(id => createItemEntry({ ...song, id }));
  store.set(playback.stateAtom, { ...STOPPED, queue, currentItemIndex: 2 });
  return queue;
}
