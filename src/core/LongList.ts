/** So many entries are asked for at once as a rule. */
const USUAL_BLOCK = 100;
/** Neighbours are one question, as a server sorts the whole list for each. More of them than a view holds take too long. */
const MOST_JOINED = 3;
/** Whoever stays so long somewhere has not only flown past. */
const REST_MS = 60;
/** Two frames. With the End key, what is in view now is gone by then. */
const GLANCE_MS = 34;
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
  #mostJoined: number;
  #listeners = new Set<() => void>();
  #inView: readonly [first: number, last: number] = [0, 0];
  /** What is there as the server has it now. The rest is old or absent. */
  #fresh = new Set<number>();
  /** What is on its way, and the blocks that it brings. */
  #loads = new Map<AbortController, readonly number[]>();
  #renewal?: AbortController;
  #glance?: ReturnType<typeof setTimeout>;
  #rest?: ReturnType<typeof setTimeout>;

  /** `blockLength` is for services that count in pages: all parts begin at a multiple of it. */
  constructor(fetchPart: FetchPart<T>, blockLength?: number) {
    this.#fetchPart = fetchPart;
    this.#blockLength = blockLength ?? USUAL_BLOCK;
    this.#mostJoined = blockLength ? 1 : MOST_JOINED;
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
    if (this.#state.items.length === 0) this.#loadView();
    else if (this.#listOld().length > 0) {
      this.#rest = setTimeout(() => this.#loadView(), REST_MS);
      this.#glanceAt(this.#listAbsent());
    }
  };

  /** Starts anew at the beginning. Old answers are dropped, so that they never mix with the next ones. */
  async refresh(): Promise<void> {
    this.#drop();
    this.#fresh.clear();
    this.#inView = [0, 0];
    this.#show({ items: [], status: 'loading' });
    await this.#load([0]);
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
    const read = (blocks: readonly number[]) =>
      Promise.all(
        this.#join(blocks).map(async joined => parts.set(joined[0]!, await this.#ask(joined, renewal.signal))),
      );
    const [first, last] = this.#inView;
    const inView = this.#blocksOf(first, last);
    try {
      await read(inView);
      const moved = totalOf(parts) - items.length;
      const around = this.#blocksOf(first + Math.min(0, moved), last + Math.max(0, moved));
      if (Math.abs(moved) <= MOST_MOVED) await read(around.filter(block => !inView.includes(block)));
      if (renewal !== this.#renewal) return;
      this.#fresh.clear();
      this.#take(parts);
    } catch (error) {
      if (renewal === this.#renewal) throw error;
    } finally {
      if (renewal === this.#renewal) this.#loadView();
    }
  }

  /** While the server has nothing else to do, it is asked for places that stay in view for a glance. */
  #glanceAt(absent: readonly number[]): void {
    if (absent.length === 0 || this.#loads.size > 0) return;
    this.#glance ??= setTimeout(() => {
      this.#glance = undefined;
      const still = this.#listAbsent();
      if (still.some(block => absent.includes(block))) this.#loadView();
      else this.#glanceAt(still);
    }, GLANCE_MS);
  }

  /**
   * A server works out each question to its end, also where nobody waits any more, and takes far longer for several at
   * once. So the next one waits for the answer, which leads back here.
   */
  #loadView(): void {
    if (this.#loads.size > 0) return;
    for (const blocks of this.#join(this.#listOld())) void this.#load(blocks);
  }

  #listWanted(): number[] {
    const end = this.#state.items.length - 1;
    const [first, last] = this.#inView;
    return this.#blocksOf(Math.min(first, end), Math.min(last, end));
  }

  /** Also those that aren't there at all. */
  #listOld(): number[] {
    const coming = [...this.#loads.values()].flat();
    return this.#listWanted().filter(block => !this.#fresh.has(block) && !coming.includes(block));
  }

  #listAbsent(): number[] {
    return this.#listOld().filter(block => !this.#state.items[block * this.#blockLength]);
  }

  /** Neighbours together, as far as the service allows it. */
  #join(blocks: readonly number[]): number[][] {
    const joined: number[][] = [];
    for (const block of blocks) {
      const last = joined.at(-1);
      if (last?.at(-1) === block - 1 && last.length < this.#mostJoined) last.push(block);
      else joined.push([block]);
    }
    return joined;
  }

  async #load(blocks: readonly number[]): Promise<void> {
    const load = new AbortController();
    this.#loads.set(load, blocks);
    const isWanted = () => this.#loads.delete(load);
    try {
      const part = await this.#ask(blocks, load.signal);
      if (!isWanted()) return;
      this.#take(new Map([[blocks[0]!, part]]));
      this.#loadView();
    } catch {
      if (!isWanted()) return;
      const isInView = blocks.some(block => this.#listWanted().includes(block));
      if (isInView) this.#show({ ...this.#state, status: 'failed' });
      else this.#loadView();
    }
  }

  #ask(blocks: readonly number[], signal: AbortSignal): Promise<ListPart<T>> {
    return this.#fetchPart(blocks[0]! * this.#blockLength, blocks.length * this.#blockLength, signal);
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
    clearTimeout(this.#glance);
    this.#glance = undefined;
    this.#renewal?.abort();
    this.#renewal = undefined;
    for (const load of this.#loads.keys()) load.abort();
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
