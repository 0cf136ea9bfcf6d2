import type { PlaybackState } from '../PlaybackState';
import type { QueueEntry } from './QueueEntry';

type Queue = Pick<PlaybackState, 'queue' | 'currentItemIndex'>;

/** What plays stays the same, wherever it stands afterwards. */
function withEntries({ queue, currentItemIndex = -1 }: Queue, next: readonly QueueEntry[]): Queue {
  const index = next.indexOf(queue[currentItemIndex]!);
  return { queue: next, currentItemIndex: index < 0 ? undefined : index };
}

/** `to` is its place afterwards. */
export function moveEntry(state: Queue, from: number, to: number): Queue {
  const entry = state.queue[from];
  return entry ? withEntries(state, state.queue.toSpliced(from, 1).toSpliced(to, 0, entry)) : state;
}

export const removeEntry = (state: Queue, index: number): Queue => withEntries(state, state.queue.toSpliced(index, 1));

export const insertEntries = (state: Queue, at: number, entries: readonly QueueEntry[]): Queue =>
  withEntries(state, state.queue.toSpliced(at, 0, ...entries));

/** In random order. */
export function mix<T>(items: readonly T[], random = Math.random): readonly T[] {
  const mixed = [...items];
  for (let last = mixed.length - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [mixed[last], mixed[other]] = [mixed[other]!, mixed[last]!];
  }
  return mixed;
}

/** All but the current entry change their places. */
export function shuffleQueue(state: Queue, random = Math.random): Queue {
  const { queue, currentItemIndex = -1 } = state;
  const others = mix(
    queue.filter((_, index) => index !== currentItemIndex),
    random,
  );
  const current = queue[currentItemIndex];
  return withEntries(state, current ? others.toSpliced(currentItemIndex, 0, current) : others);
}

/** Brings back the order in which the entries stood. Those that have come since follow at the end. */
export function restoreOrder(state: Queue, order: readonly QueueEntry[]): Queue {
  const places = new Map(order.map((entry, place) => [entry, place])); // to search the order for each would take long
  const placeOf = (entry: QueueEntry) => places.get(entry) ?? order.length;
  return withEntries(
    state,
    state.queue.toSorted((a, b) => placeOf(a) - placeOf(b)),
  );
}
