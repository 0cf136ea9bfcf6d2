import { atom } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import type { QueueEntry } from '../queue/QueueEntry';
import type { Surroundings } from '../Surroundings';
import type { PlaybackTarget, TargetNews } from './PlaybackTarget';

/** A new one each time that somebody goes to another place from elsewhere. */
export interface OpenBook {
  readonly entry: QueueEntry;
  /** Where the reader opens it, from 0 to 1. */
  readonly progress: number;
}

export const isBook = (item: BaseItemDto | undefined): boolean => item?.mediaType === 'book';

/** Books don't play: a screen shows them, and tells how far the user has read. */
export function createBookReader({ store }: Pick<Surroundings, 'store'>, queue: TargetNews) {
  const bookAtom = atom<OpenBook>();
  const open = (entry: QueueEntry, seconds: number) =>
    store.set(bookAtom, { entry, progress: entry.durationSeconds && seconds / entry.durationSeconds });

  return {
    type: 'reader',
    bookAtom,
    async play(entry, { seconds }) {
      open(entry, seconds);
      queue.tellTimes({ seconds, durationSeconds: entry.durationSeconds, speed: 1 });
      queue.tellStatus('Paused');
      if (entry.durationSeconds > 0) queue.started(); // a server takes a book without a length for read at once
    },
    readTo(progress: number) {
      const { durationSeconds = 0 } = store.get(bookAtom)?.entry ?? {};
      // A page of a comic is a millisecond, which must not be lost when the position is cut to whole ones.
      queue.tellTimes({ seconds: (Math.ceil(progress * durationSeconds * 1000 - 0.001) + 0.1) / 1000 });
    },
    followQueue() {},
    async setPaused() {},
    async seek(seconds) {
      const book = store.get(bookAtom);
      if (book) open(book.entry, seconds);
    },
    async stop() {
      store.set(bookAtom, undefined);
    },
  } satisfies PlaybackTarget & Record<string, unknown>;
}
