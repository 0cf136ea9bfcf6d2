import type { BaseItemDto } from '../../api/jellyfin/models';
import { currentEntryOf, type PlaybackState, type RepeatMode } from '../PlaybackState';
import type { ChosenStreams, PlaylistPlace } from '../PlayItemsIntent';
import type { Surroundings } from '../Surroundings';
import { insertEntries, moveEntry, removeEntry, restoreOrder, shuffleQueue } from './editQueue';
import { expandItem } from './expandItem';
import { listAdditionalParts } from './listAdditionalParts';
import { createItemEntry, createPartEntries, type QueueEntry } from './QueueEntry';

interface Player extends Pick<Surroundings, 'readAccount' | 'isLent'> {
  read(): PlaybackState;
  /** What plays goes on, and what follows it is made ready. */
  edit(changes: Partial<PlaybackState>): void;
  /** What follows gets the sound and the subtitles of what plays. */
  keepTracks(): void;
}

/** The queue, as it changes while something plays. */
export function createQueue({ read, edit, keepTracks, readAccount, isLent }: Player) {
  /** Of the entries, before they were shuffled. */
  let order: readonly QueueEntry[] | undefined;
  /** Films whose further parts stand behind them. */
  const withParts = new WeakSet<QueueEntry>();
  const createEntries = (items: readonly BaseItemDto[]) => {
    const address = readAccount()?.server.address;
    return items.map(item => createItemEntry(item, { address }));
  };
  const append = (items: readonly BaseItemDto[]) =>
    edit(insertEntries(read(), read().queue.length, createEntries(items)));
  /** Behind what plays, with all its parts. */
  const findNextPlace = () => {
    const { queue, currentItemIndex = -1 } = read();
    const place = queue.findIndex((entry, index) => index > currentItemIndex && !entry.isFurtherPart);
    return place < 0 ? queue.length : place;
  };

  return {
    /** Another queue begins. */
    forget(): void {
      order = undefined;
    },
    createEntries,
    /**
     * After all others or before those that wait, with what belongs to them. What is chosen is of the first one. Fails where
     * nothing plays any more.
     */
    async enqueue(
      items: readonly BaseItemDto[],
      { isNext = false, chosen }: { isNext?: boolean; chosen?: ChosenStreams } = {},
    ): Promise<void> {
      const account = readAccount();
      if (!account) throw new Error('Nobody is signed in');
      const found = await Promise.all(items.map(item => expandItem(account, item)));
      if (!currentEntryOf(read())) throw new Error('Nothing plays any more');
      const entries = createEntries(found.flat()).map((entry, index) => (index === 0 ? { ...entry, chosen } : entry));
      edit(insertEntries(read(), isNext ? findNextPlace() : read().queue.length, entries));
    },
    /** Before all others that wait, as they are. */
    playNext: (items: readonly BaseItemDto[]) => edit(insertEntries(read(), findNextPlace(), createEntries(items))),
    playLast: append,
    moveEntry: (from: number, to: number) => edit(moveEntry(read(), from, to)),
    removeEntry: (index: number) => edit(removeEntry(read(), index)),
    setRepeatMode: (repeatMode: RepeatMode) => edit({ repeatMode }),
    toggleShuffle(): void {
      const state = read();
      if (!currentEntryOf(state)) return;
      if (state.isShuffling) {
        edit({ ...(order && restoreOrder(state, order)), isShuffling: false });
        order = undefined;
      } else {
        order = state.queue;
        edit({ ...shuffleQueue(state), isShuffling: true });
      }
    },

    /** What follows an item that was chosen alone, such as the next episodes. Nobody has to wait for them. */
    async appendFollowing(entry: QueueEntry): Promise<void> {
      const account = readAccount();
      const [, ...following] = account ? await expandItem(account, entry.item!).catch(() => []) : [];
      if (following.length > 0 && read().queue.includes(entry)) append(following);
    },
    /** The playlist in which an item was chosen, as if it had come to that place by itself. Nobody has to wait for it. */
    async surround(entry: QueueEntry, { id, place }: PlaylistPlace): Promise<void> {
      const account = readAccount();
      const playlist = { id, type: 'playlist' } as const;
      const items = account ? await expandItem(account, playlist, { startIndex: place }).catch(() => []) : [];
      const isIt = (item?: BaseItemDto) => item?.id === entry.item?.id;
      const index = isIt(items[place]) ? place : items.findIndex(isIt); // the list may have changed, or be filtered
      if (index < 0 || !read().queue.includes(entry)) return;
      const [before, after] = [items.slice(0, index), items.slice(index + 1)].map(createEntries);
      edit(insertEntries(insertEntries(read(), read().queue.length, after!), 0, before!));
    },
    /** A film in several files goes on with its other ones. */
    async insertParts(): Promise<void> {
      const [entry, account] = [currentEntryOf(read()), readAccount()];
      if (!entry?.item || !account || isLent() || withParts.has(entry)) return;
      withParts.add(entry);
      const items = await listAdditionalParts(account, entry.item).catch(() => []); // then it ends early
      const parts = createPartEntries(entry.item, items, { address: account.server.address });
      const state = read();
      const placeIn = (queue: readonly QueueEntry[]) => queue.indexOf(entry) + 1;
      if (parts.length === 0 || !state.queue.includes(entry)) return;
      if (currentEntryOf(state) === entry) keepTracks();
      if (state.queue[placeIn(state.queue)]?.isFurtherPart) return;
      order = order?.toSpliced(placeIn(order), 0, ...parts);
      edit(insertEntries(state, placeIn(state.queue), parts));
    },
  };
}
