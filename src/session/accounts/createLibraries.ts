import type { Atom, createStore } from 'jotai';
import type { ApiClient } from '../../api/http/createApiClient';
import { appLogger } from '../../core/appLogger';
import { currentUserAtom, librariesAtom, librariesStatusAtom, serverStateAtom } from '../session';
import { listLibraries } from './listLibraries';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  mediaServerAtom: Atom<ApiClient | undefined>;
}

/** Keeps `librariesAtom` as the server has it for the signed-in user. */
export function createLibraries({ store, mediaServerAtom }: Surroundings) {
  let asking = new AbortController();
  return { followLibraries, renewLibraries };

  function followLibraries(): void {
    store.sub(mediaServerAtom, meetUser);
    meetUser();
    let isAway = false;
    store.sub(serverStateAtom, () => {
      const state = store.get(serverStateAtom);
      if (state === 'reachable' && isAway) void renewLibraries();
      isAway = state === 'unreachable' || state === 'starting';
    });
  }

  function meetUser(): void {
    store.set(librariesAtom, []);
    void renewLibraries();
  }

  /** Ends when they are there or can't be had, which `librariesStatusAtom` tells. */
  async function renewLibraries(): Promise<void> {
    asking.abort();
    asking = new AbortController();
    const { signal } = asking;
    const [server, id] = [store.get(mediaServerAtom), store.get(currentUserAtom)?.id];
    store.set(librariesStatusAtom, 'loading');
    if (!server || !id) return;
    try {
      const libraries = await listLibraries(server, id, signal);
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
