import { constants, setPriority } from 'node:os';
import { parentPort, workerData } from 'node:worker_threads';
import type { Library } from '../catalogue/Library';
import { buildLibrary } from './buildLibrary';

const TELL_EVERY_MS = 500;

let news: Library | undefined;
const tell = () => {
  if (news) parentPort!.postMessage(news);
  news = undefined;
};
const timer = setInterval(tell, TELL_EVERY_MS);
setPriority(constants.priority.PRIORITY_BELOW_NORMAL); // of this thread and its programs: the app goes before
await buildLibrary(workerData.folder, {
  titles: workerData.titles,
  show: library => {
    news = library;
  },
});
clearInterval(timer);
tell();
