/** So many entries are asked for at once as a rule. */
const USUAL_BLOCK = 100;
/** Whoever stays so long somewhere has not only flown past. */
const REST_MS = 60;
/** When more than that has come or gone, nobody finds their place again by a few questions. */
const MOST_MOVED = 300;

/** A place is kept for each, and a server can say anything. */
const MOST_ENTRIES = 1_000_000;

export interface LongListState<T> {
  /** As long as the whole list once that is known. Entries that nobody has looked at are absent. */
  readonly items: readonly (T | undefined)[];
  readonly status: 'loading' | 'loaded' | 'failed';
}

/** A part of a list, which may hold more entries than were asked for. */
export interface ListPart<T> {
  readonly items: readonly T[];
  /** How long the whole list is. */
  readonly total: number;
}

type FetchPart<T> = (startIndex: number, limit: number, signal: AbortSignal) => Promise<ListPart<T>>;

/** A list of any length, whose entries are loaded where somebody looks. It outlives the views that show it. */
export class LongList<T> {
  #state: LongListState<T> = { items: [], status: 'loading' };
  #fetchPart: FetchPart<T>;
  #blockLength: number;
  #listeners = new Set<() => void>();
  #inView: readonly [first: number, last: number] = [0, 0];
  /** What is there as the server has it now. The rest is old or absent. */
  #fresh = new Set<number>();
  #loads = new Map<number, AbortController>();
  #renewal?: AbortController;
  #rest?: ReturnType<typeof setTimeout>;

  /** `blockLength` is for services that count in pages: all parts begin at a multiple of it. */
  constructor(fetchPart: FetchPart<T>, blockLength = USUAL_BLOCK) {
    this.#fetchPart = fetchPart;
    this.#blockLength = blockLength;
  }

  /** Entries that are all there already. */
  static of<T>(items: readonly T[]): LongList<T> {
    const whole = { items, total: items.length };
    const list = new LongList<T>(async () => whole);
    list.#take(new Map([[0, whole]]));
    return list;
  }

  readonly getState = (): LongListState<T> => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => void this.#listeners.delete(listener);
  };

  /**
   * Somebody looks at these entries now. However fast they fly past, a server has to answer for one place at a time, and
   * for what is only old once they rest.
   */
  readonly look = (first: number, last: number): void => {
    this.#inView = [first, last];
    clearTimeout(this.#rest);
    const old = this.#listOld();
    const isAbsent = old.some(block => !this.#state.items[block * this.#blockLength]);
    if (isAbsent && this.#loads.size === 0) this.#loadView();
    else if (old.length > 0) this.#rest = setTimeout(() => this.#loadView(), REST_MS);
  };

  /** Starts anew at the beginning. Old answers are dropped, so that they never mix with the next ones. */
  async refresh(): Promise<void> {
    this.#drop();
    this.#fresh.clear();
    this.#inView = [0, 0];
    this.#show({ items: [], status: 'loading' });
    await this.#load(0);
  }

  /**
   * Reads again what is in view, and shows it in one go, so that whoever looks at the list keeps their place. The rest is
   * read when somebody looks at it. When that fails, all stays as it was.
   */
  async renew(): Promise<void> {
    const { items, status } = this.#state;
    if (items.length === 0 && status !== 'loaded') return this.refresh();
    this.#drop();
    const renewal = new AbortController();
    this.#renewal = renewal;
    const parts = new Map<number, ListPart<T>>();
    const read = (first: number, last: number) =>
      Promise.all(
        this.#blocksOf(first, last)
          .filter(block => !parts.has(block))
          .map(async block => parts.set(block, await this.#ask(block, renewal.signal))),
      );
    const [first, last] = this.#inView;
    try {
      await read(first, last);
      const moved = totalOf(parts) - items.length;
      if (Math.abs(moved) <= MOST_MOVED) await read(first + Math.min(0, moved), last + Math.max(0, moved));
      if (renewal !== this.#renewal) return;
      this.#fresh.clear();
      this.#take(parts);
    } catch (error) {
      if (renewal === this.#renewal) throw error;
    } finally {
      if (renewal === this.#renewal) this.#loadView();
    }
  }

  #loadView(): void {
    const wanted = this.#listWanted();
    for (const [block, load] of this.#loads) {
      if (wanted.includes(block)) continue;
      load.abort();
      this.#loads.delete(block);
    }
    for (const block of this.#listOld()) void this.#load(block);
  }

  #listWanted(): number[] {
    const end = this.#state.items.length - 1;
    const [first, last] = this.#inView;
    return this.#blocksOf(Math.min(first, end), Math.min(last, end));
  }

  /** Also those that aren't there at all. */
  #listOld(): number[] {
    return this.#listWanted().filter(block => !this.#fresh.has(block) && !this.#loads.has(block));
  }

  async #load(block: number): Promise<void> {
    const load = new AbortController();
    this.#loads.set(block, load);
    const isWanted = () => this.#loads.get(block) === load;
    try {
      const part = await this.#ask(block, load.signal);
      if (!isWanted()) return;
      this.#loads.delete(block);
      this.#take(new Map([[block, part]]));
      this.#loadView();
    } catch {
      if (!isWanted()) return;
      this.#loads.delete(block);
      this.#show({ ...this.#state, status: 'failed' });
    }
  }

  #ask(block: number, signal: AbortSignal): Promise<ListPart<T>> {
    return this.#fetchPart(block * this.#blockLength, this.#blockLength, signal);
  }

  /** Puts the parts in their places. */
  #take(parts: ReadonlyMap<number, ListPart<T>>): void {
    const items = Array.from({ length: totalOf(parts) }, (_, index) => this.#state.items[index]);
    for (const [block, part] of parts) {
      const start = block * this.#blockLength;
      part.items.forEach((item, index) => {
        items[start + index] = item;
      });
      for (const each of this.#blocksOf(start, start + Math.max(part.items.length, this.#blockLength) - 1))
        this.#fresh.add(each);
    }
    this.#show({ items, status: 'loaded' });
  }

  #drop(): void {
    clearTimeout(this.#rest);
    this.#renewal?.abort();
    this.#renewal = undefined;
    for (const load of this.#loads.values()) load.abort();
    this.#loads.clear();
  }

  /** Those that hold these entries. There is always a first one: it tells how many follow. */
  #blocksOf(first: number, last: number): number[] {
    const blockOf = (index: number) => Math.floor(Math.max(0, index) / this.#blockLength);
    return Array.from({ length: blockOf(last) - blockOf(first) + 1 }, (_, index) => blockOf(first) + index);
  }

  #show(state: LongListState<T>): void {
    this.#state = state;
    for (const listener of this.#listeners) listener();
  }
}

const totalOf = (parts: ReadonlyMap<number, ListPart<unknown>>) =>
  Math.min([...parts.values()].at(-1)!.total, MOST_ENTRIES);
