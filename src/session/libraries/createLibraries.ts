import type { Atom, createStore } from 'jotai';
import { fromStore } from '../../api/http/fromStore';
import { appLogger } from '../../core/appLogger';
import type { Account } from '../Account';
import { librariesAtom, librariesStatusAtom } from '../session';
import { listLibraries } from './listLibraries';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  accountAtom: Atom<Account | undefined>;
  onNews(hear: () => void): void;
}

/** Keeps `librariesAtom` as the server has it for the signed-in user. */
export function createLibraries({ store, accountAtom, onNews }: Surroundings) {
  let asking = new AbortController();
  return { startLibraries, renewLibraries };

  function startLibraries(): void {
    store.sub(accountAtom, meetUser);
    meetUser();
    onNews(() => void renewLibraries());
  }

  function meetUser(): void {
    store.set(librariesAtom, []);
    void renewLibraries();
    void showEarlier(asking.signal);
  }

  /** What the user had the last time, until the server has answered. */
  async function showEarlier(signal: AbortSignal): Promise<void> {
    const account = store.get(accountAtom);
    const earlier =
      account && (await listLibraries({ ...account, server: fromStore(account.server) }, signal).catch(() => []));
    if (earlier && !signal.aborted && store.get(librariesStatusAtom) === 'loading') store.set(librariesAtom, earlier);
  }

  /** Ends when they are there or can't be had, which `librariesStatusAtom` tells. */
  async function renewLibraries(): Promise<void> {
    asking.abort();
    asking = new AbortController();
    const { signal } = asking;
    const account = store.get(accountAtom);
    store.set(librariesStatusAtom, 'loading');
    if (!account) return;
    try {
      const libraries = await listLibraries(account, signal);
      if (signal.aborted) return; // it was for a user who has gone
      store.set(librariesAtom, libraries);
      store.set(librariesStatusAtom, 'loaded');
    } catch (error) {
      if (signal.aborted) return;
      appLogger.warning('The server told nothing of its libraries', error);
      store.set(librariesStatusAtom, 'failed');
    }
  }
}
