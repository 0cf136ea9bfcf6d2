import { atom, type createStore } from 'jotai';
import type { OutboundWebSocketMessage } from '../../api/jellyfin/models';

const SHOW_DONE_MS = 5000;
/** Nothing tells the end of work that has changed nothing. What has changed, servers tell after 30 quiet seconds. */
const BELIEVE_SILENCE_MS = 45_000;

/** What the server is doing to items, in percent by their ids. */
export function createTaskProgress(store: ReturnType<typeof createStore>) {
  const tasksAtom = atom<ReadonlyMap<string, number>>(new Map());
  const ends = new Map<string, ReturnType<typeof setTimeout>>();

  return {
    watch: (onChange: () => void) => store.sub(tasksAtom, onChange),
    read,
    upsertTaskProgress(itemId: string): void {
      if ((read(itemId) ?? 100) === 100) show(itemId, 0);
    },
    completeTask,
    dropTask,
    dropAllTasks: () => [...ends.keys()].forEach(dropTask),

    learn(message: OutboundWebSocketMessage): void {
      if (message.is === 'LibraryChanged') message.value.data?.itemsUpdated?.forEach(completeTask);
      if (message.is !== 'RefreshProgress') return;
      // Servers differ in the case of the keys.
      const { itemId, ItemId = itemId, progress, Progress = progress } = message.value.data ?? {};
      const percent = Math.max(0, Number.parseFloat(Progress ?? '') || 0);
      if (ItemId) show(ItemId, Math.min(100, percent));
    },
  };

  function read(itemId: string | undefined): number | undefined {
    return store.get(tasksAtom).get(itemId ?? '');
  }

  function completeTask(itemId: string): void {
    if (read(itemId) !== undefined) show(itemId, 100);
  }

  function show(itemId: string, percent: number): void {
    store.set(tasksAtom, new Map(store.get(tasksAtom)).set(itemId, percent));
    clearTimeout(ends.get(itemId));
    ends.set(itemId, setTimeout(dropTask, percent === 100 ? SHOW_DONE_MS : BELIEVE_SILENCE_MS, itemId));
  }

  function dropTask(itemId: string): void {
    clearTimeout(ends.get(itemId));
    ends.delete(itemId);
    const tasks = new Map(store.get(tasksAtom));
    if (tasks.delete(itemId)) store.set(tasksAtom, tasks);
  }
}
