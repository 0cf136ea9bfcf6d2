type PageLoadStatus = 'firstLoad' | 'firstEmpty' | 'firstError' | 'pageLoad' | 'pageEmpty' | 'pageError' | 'wait';

export interface PagedListState<T> {
  items: readonly T[];
  status: PageLoadStatus;
  error?: unknown;
}

/** `wanted` is how many entries would be welcome at once; absent for the next page, whatever its length. */
type FetchPage<T> = (offset: number, signal: AbortSignal, wanted?: number) => Promise<readonly T[]>;

/** Entries that arrive page by page. It outlives the views that show it. */
export class PagedList<T> {
  #state: PagedListState<T> = { items: [], status: 'firstLoad' };
  #running?: AbortController;
  #listeners = new Set<() => void>();
  #fetchPage: FetchPage<T>;

  constructor(fetchPage: FetchPage<T>) {
    this.#fetchPage = fetchPage;
  }

  readonly getState = () => this.#state;

  readonly subscribe = (listener: () => void) => {
    this.#listeners.add(listener);
    return () => void this.#listeners.delete(listener);
  };

  /** Asks for the next entries, again after a failure, unless a load runs or nothing follows. */
  readonly loadPage = async (): Promise<void> => {
    const { items, status } = this.#state;
    if (this.#running || status === 'pageEmpty' || status === 'firstEmpty') return;
    const running = new AbortController();
    this.#running = running;
    this.#show({ items, status: items.length ? 'pageLoad' : 'firstLoad' });
    try {
      const next = await this.#fetchPage(items.length, running.signal);
      if (running !== this.#running) return;
      this.#running = undefined;
      if (next.length) this.#show({ items: [...items, ...next], status: 'wait' });
      else this.#show({ items, status: items.length ? 'pageEmpty' : 'firstEmpty' });
    } catch (error) {
      if (running !== this.#running) return;
      this.#running = undefined;
      this.#show({ items, status: items.length ? 'pageError' : 'firstError', error });
    }
  };

  /** Starts anew. The answer of a running load is dropped, so that old results never mix in. */
  refresh(fetchPage: FetchPage<T> = this.#fetchPage): Promise<void> {
    this.#running?.abort();
    this.#running = undefined;
    this.#fetchPage = fetchPage;
    this.#show({ items: [], status: 'firstLoad' });
    return this.loadPage();
  }

  /**
   * Reads again what is there, and shows it in one go, so that whoever looks at the list keeps their place. When that
   * fails, the old entries stay.
   */
  async renew(): Promise<void> {
    const { items, status } = this.#state;
    if (status === 'firstLoad' || status === 'firstError') return this.refresh();
    this.#running?.abort();
    const running = new AbortController();
    this.#running = running;
    try {
      const next: T[] = [];
      let mayGrow = true;
      do {
        const page = await this.#fetchPage(next.length, running.signal, items.length - next.length);
        if (running !== this.#running) return;
        next.push(...page);
        mayGrow = page.length > 0;
      } while (mayGrow && next.length < items.length);
      this.#running = undefined;
      this.#show({ items: next, status: mayGrow ? 'wait' : next.length ? 'pageEmpty' : 'firstEmpty' });
    } catch (error) {
      if (running !== this.#running) return;
      this.#running = undefined;
      // A new list, so that a view that wanted more meanwhile asks again.
      this.#show({ items: [...items], status: status === 'pageLoad' ? 'wait' : status });
      throw error;
    }
  }

  #show(state: PagedListState<T>): void {
    this.#state = state;
    for (const listener of this.#listeners) listener();
  }
}
