import { useSyncExternalStore } from 'react';

interface LoadedState<T> {
  /** Absent until it has come once. It stays while a newer one is on its way, and when that doesn't come. */
  readonly value?: T;
  readonly status: 'loading' | 'loaded' | 'failed';
  /** Why it didn't come. */
  readonly error?: unknown;
}

/** `showEarlier` is for what is known already while the newest is on its way. */
type Load<T> = (signal: AbortSignal, showEarlier: (value: T) => void) => Promise<T>;

/** Something that a server knows. It outlives the views that show it, and is asked for when the first one does. */
export class LoadedValue<T> {
  readonly #load: Load<T>;
  readonly #listeners = new Set<() => void>();
  #state: LoadedState<T> = { status: 'loading' };
  #running?: AbortController;
  #isAsked = false;
  #isOld = false;

  /** What is known as new isn't asked for until it is renewed. */
  constructor(load: Load<T>, known?: T) {
    this.#load = load;
    if (known === undefined) return;
    this.#state = { value: known, status: 'loaded' };
    this.#isAsked = true;
  }

  readonly getState = (): LoadedState<T> => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    if (!this.#isAsked || this.#isOld) this.reload();
    return () => void this.#listeners.delete(listener);
  };

  /** Ends when the answer is there or has failed. */
  readonly reload = async (): Promise<void> => {
    this.#isAsked = true;
    this.#show({ ...this.#state, status: 'loading' });
    await this.#ask();
  };

  /** Only where it was asked for before: nobody waits for the others, and what is shown stays until the answer comes. */
  readonly renew = async (): Promise<void> => {
    if (this.#isAsked) await this.#ask();
  };

  /** Where nobody looks at it, it is asked for when somebody does again. */
  readonly renewShown = async (): Promise<void> => {
    if (this.#listeners.size > 0) await this.renew();
    else this.#isOld = true;
  };

  /** An older answer that comes late is dropped. */
  async #ask(): Promise<void> {
    this.#isOld = false;
    this.#running?.abort();
    const running = new AbortController();
    this.#running = running;
    const showEarlier = (value: T) => running === this.#running && this.#show({ value, status: 'loading' });
    const next = await this.#load(running.signal, showEarlier).then(
      (value): LoadedState<T> => ({ value, status: 'loaded' }),
      (error): LoadedState<T> => ({ ...this.#state, status: 'failed', error }),
    );
    if (running !== this.#running) return;
    this.#running = undefined;
    this.#show(next);
  }

  #show(state: LoadedState<T>): void {
    this.#state = state;
    for (const listener of this.#listeners) listener();
  }
}

export function useLoaded<T>(loaded: LoadedValue<T>): LoadedState<T> {
  return useSyncExternalStore(loaded.subscribe, loaded.getState);
}
