import { useSyncExternalStore } from 'react';
import { store } from '../../core/host';
import { accountAtom } from '../accountAtom';
import { onServerMessage } from '../events';
import { createTaskProgress } from './createTaskProgress';

const tasks = createTaskProgress(store);

export const { upsertTaskProgress, dropTask } = tasks;

export function startTaskProgress(): void {
  onServerMessage(tasks.learn);
  store.sub(accountAtom, tasks.dropAllTasks);
}

/** How far the server is with its work on an item, in percent. Absent while it does none. */
export const useTaskProgress = (itemId: string | undefined): number | undefined =>
  useSyncExternalStore(tasks.watch, () => tasks.read(itemId));
