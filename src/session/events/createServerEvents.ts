import type { Atom, createStore } from 'jotai';
import { type LibraryUpdateInfo, OutboundWebSocketMessage } from '../../api/jellyfin/models';
import { type KeptSocket, keepSocket } from '../../api/jellyfin/socket/keepSocket';
import { appLogger } from '../../core/appLogger';
import type { OpenServerSocket } from '../../platform/ServerSockets';
import { missedAnswersAtom, returnsAtom, serverStateAtom } from '../session';
import { createListeners } from './createListeners';
import { gatherChanges } from './gatherChanges';

interface Surroundings {
  store: ReturnType<typeof createStore>;
  /** Absent while nobody is signed in. */
  socketAddressAtom: Atom<string | undefined>;
  openSocket: OpenServerSocket;
  /** Gives the way to tell a message to the other windows, and hears those from there. */
  shareMessages(hear: (json: unknown) => void): (json: unknown) => void;
  /** `status` is the server's answer when it has refused the connection. */
  onLost(status?: number): void;
}

/** A server tells its news to one window only: the one that has spoken last. The rest of its messages is for one. */
const FOR_ALL: readonly string[] = ['UserDataChanged', 'LibraryChanged'];

/** What the current server tells the current user's apps by itself, on one connection for the whole app. */
export function createServerEvents({ store, socketAddressAtom, openSocket, shareMessages, onLost }: Surroundings) {
  const messages = createListeners<OutboundWebSocketMessage>();
  const news = createListeners<LibraryUpdateInfo | undefined>();
  const hearChanges = gatherChanges(tellNews);
  let newsCount = 0;
  let marksCount = 0;
  /** What was deleted from here, which the server tells once more. */
  const removedHere = new Set<string>();
  let tellWindows: ReturnType<typeof shareMessages>;
  let socket: KeptSocket | undefined;
  /** Something that the server has said, or should have said, is missing. */
  let isBehind = false;

  return {
    /** Gives the way to stop, as `onNews` does. */
    onServerMessage: messages.add,
    /**
     * Titles have come, gone or changed. Without changes the server is back: whoever shows something of it asks what has
     * changed meanwhile.
     */
    onNews: news.add,
    /** For what is changed from here: a server gathers changes for half a minute before it tells them. */
    tellNews(changes?: LibraryUpdateInfo): void {
      for (const id of changes?.itemsRemoved ?? []) removedHere.add(id);
      tellNews(changes);
    },
    /** Grows with all news, and while the server can't tell any. */
    countNews: () => newsCount,
    /** Grows with the marks of the user too: what was played may begin elsewhere now, or with other subtitles. */
    countChanges: () => newsCount + marksCount,
    startEvents(): void {
      tellWindows = shareMessages(json => hear(OutboundWebSocketMessage.read(json)));
      store.sub(socketAddressAtom, meetUser);
      store.sub(missedAnswersAtom, () => {
        isBehind = true;
      });
      store.sub(returnsAtom, () => {
        socket?.hurry();
        catchUp();
      });
      window.addEventListener('online', () => {
        isBehind = true;
        socket?.renew();
      });
      meetUser();
    },
  };

  function tellNews(changes?: LibraryUpdateInfo): void {
    newsCount++;
    news.tell(changes);
  }

  /** A server that starts takes connections before it answers anything. */
  function catchUp(): void {
    if (!isBehind || store.get(serverStateAtom) !== 'reachable') return;
    isBehind = false;
    tellNews();
  }

  function hear(message: OutboundWebSocketMessage): void {
    messages.tell(message);
    if (message.is === 'UserDataChanged') marksCount++;
    if (message.is === 'LibraryChanged' && message.value.data && isNew(message.value.data))
      hearChanges(message.value.data);
  }

  function isNew({ itemsAdded = [], itemsUpdated = [], itemsRemoved = [] }: LibraryUpdateInfo): boolean {
    const removedElsewhere = itemsRemoved.filter(id => !removedHere.delete(id));
    const others = [...itemsAdded, ...itemsUpdated, ...removedElsewhere];
    return others.length > 0 || itemsRemoved.length === 0;
  }

  function onMessage(message: OutboundWebSocketMessage): void {
    hear(message);
    if (FOR_ALL.includes(message.is)) tellWindows(OutboundWebSocketMessage.write(message));
  }

  function meetUser(): void {
    socket?.end();
    isBehind = false;
    const address = store.get(socketAddressAtom);
    const options = {
      openSocket,
      log: appLogger,
      onMessage,
      onReturn: catchUp,
      onLost(status?: number) {
        newsCount++;
        isBehind = true;
        onLost(status);
      },
    };
    socket = address ? keepSocket(address, options) : undefined;
  }
}
