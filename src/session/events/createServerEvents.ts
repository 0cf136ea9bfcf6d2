import type { Atom, createStore } from 'jotai';
import type { OutboundWebSocketMessage } from '../../api/jellyfin/models';
import { type KeptSocket, keepSocket } from '../../api/jellyfin/socket/keepSocket';
import { appLogger } from '../../core/appLogger';
import type { OpenServerSocket } from '../../platform/ServerSockets';
import { serverStateAtom } from '../session';
import { createListeners } from './createListeners';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  /** Absent while nobody is signed in. */
  socketAddressAtom: Atom<string | undefined>;
  openSocket: OpenServerSocket;
  /** `status` is the server's answer when it has refused the connection. */
  onLost(status?: number): void;
}

/** What the current server tells the current user's apps by itself, on one connection for the whole app. */
export function createServerEvents({ store, socketAddressAtom, openSocket, onLost }: Surroundings) {
  const messages = createListeners<OutboundWebSocketMessage>();
  const returns = createListeners<void>();
  let socket: KeptSocket | undefined;

  return {
    /** Gives the way to stop, as `onReturn` does. */
    onServerMessage: messages.add,
    /** The connection is back after a drop: whoever shows something of the server asks what has changed meanwhile. */
    onReturn: returns.add,
    startEvents(): void {
      store.sub(socketAddressAtom, meetUser);
      store.sub(serverStateAtom, () => store.get(serverStateAtom) === 'reachable' && socket?.hurry());
      window.addEventListener('online', () => socket?.renew());
      meetUser();
    },
  };

  function meetUser(): void {
    socket?.end();
    const address = store.get(socketAddressAtom);
    const options = { openSocket, log: appLogger, onMessage: messages.tell, onReturn: returns.tell, onLost };
    socket = address ? keepSocket(address, options) : undefined;
  }
}
