import { createStore } from 'jotai';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { OutboundWebSocketMessage } from '../../api/jellyfin/models';
import { createTaskProgress } from './createTaskProgress';

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it.each([
  ['ItemId', 'Progress'],
  ['itemId', 'progress'],
])('follows a refresh to its end, told as "%s"', (itemId, progress) => {
  const { tasks, tell, shown } = open();
  const tellPercent = (percent: string) => tell('RefreshProgress', { [itemId]: 'film', [progress]: percent });
  tasks.upsertTaskProgress('film');
  tellPercent('41.5');
  tasks.upsertTaskProgress('film');
  tellPercent('100');
  tasks.upsertTaskProgress('film'); // asked for again while its end is still shown
  tellPercent('100');
  expect(shown).toEqual([0, 41.5, 100, 0, 100]);
  vi.advanceTimersByTime(5000);
  expect(tasks.read('film')).toBeUndefined();
});

it('ends with the news that the item has changed, and shows none that nobody has asked for', () => {
  const { tasks, tell } = open();
  tasks.upsertTaskProgress('film');
  tell('LibraryChanged', { ItemsUpdated: ['film', 'other'] });
  expect([tasks.read('film'), tasks.read('other')]).toEqual([100, undefined]);
});

it('doesn’t turn for ever when the server says nothing more, nor for the next user', () => {
  const { tasks, tell } = open();
  tasks.upsertTaskProgress('film');
  vi.advanceTimersByTime(44_000);
  tell('RefreshProgress', { ItemId: 'film', Progress: 'unreadable' });
  vi.advanceTimersByTime(44_000);
  expect(tasks.read('film')).toBe(0);
  vi.advanceTimersByTime(1000);
  expect(tasks.read('film')).toBeUndefined();

  tasks.upsertTaskProgress('film');
  tasks.dropAllTasks();
  expect(tasks.read('film')).toBeUndefined();
});

function open() {
  const tasks = createTaskProgress(createStore());
  const shown: (number | undefined)[] = [];
  tasks.watch(() => shown.push(tasks.read('film')));
  const tell = (MessageType: string, Data: unknown) =>
    tasks.learn(OutboundWebSocketMessage.read({ MessageType, Data }));
  return { tasks, shown, tell };
}
