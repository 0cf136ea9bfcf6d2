import { useSyncExternalStore } from 'react';
import { store } from '../../../../core/host';
import { mediaServerAtom } from '../../../../session/accounts';
import { onServerMessage } from '../../../../session/events';
import { createTaskProgress } from './createTaskProgress';

const tasks = createTaskProgress(store);
onServerMessage(tasks.learn);
store.sub(mediaServerAtom, tasks.dropAllTasks);

export const { upsertTaskProgress, dropTask } = tasks;

/** How far the server is with its work on an item, in percent. Absent while it does none. */
export const useTaskProgress = (itemId: string | undefined): number | undefined =>
  useSyncExternalStore(tasks.watch, () => tasks.read(itemId));
