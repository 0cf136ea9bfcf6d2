import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { Library } from '../catalogue/Library';

interface AsideOptions {
  titles: number;
  /** Is called with all that is ready, now and then while more is made, and at the end. */
  show: (library: Library) => void;
}

/** Builds the library in a thread of its own: composing music would keep the server from answering. */
export async function buildAside(folder: string, { titles, show }: AsideOptions): Promise<void> {
  const builder = new Worker(new URL('./builder.js', import.meta.url), { workerData: { folder, titles } });
  builder.on('message', (library: Library) => {
    library.items.forEach(Object.freeze);
    show(library);
  });
  await once(builder, 'exit');
}
