import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import { shareNews, store } from '../../core/host';
import { openServerSocket } from '../../core/openServerSocket';
import { mediaServerAtom, socketAddressAtom } from '../accounts';
import { checkServer } from '../connect';
import { createServerEvents } from './createServerEvents';

export const { startEvents, onServerMessage, onNews, tellNews, countNews, countChanges } = createServerEvents({
  store,
  socketAddressAtom,
  openSocket: openServerSocket,
  shareMessages: hear => shareNews('serverMessage', hear),
  onLost(status) {
    const server = store.get(mediaServerAtom)!;
    // Any question makes the client notice that the server doesn't know the user any more.
    if (status === 401 || status === 403) ask(server, operations.getSessions).catch(() => {});
    else checkServer();
  },
});
