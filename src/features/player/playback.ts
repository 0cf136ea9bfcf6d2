import { appLogger } from '../../app/appLogger';
import { host, store } from '../../app/host';
import { currentUserAtom } from '../../app/session';
import { clientInfoAtom } from '../../ui/common/ClientInfo';
import { playItemsAtom, playingItemIdAtom } from '../items';
import { mediaServerAtom, streamHeadersAtom } from '../servers/session';
import { createPlayback, type Listener } from './createPlayback';

export const playback = createPlayback({
  store,
  host,
  readListener,
  log: (message, error) => appLogger.warning(message, error),
});

store.set(playItemsAtom, () => playback.playItems);
store.sub(playback.nowPlayingAtom, () => store.set(playingItemIdAtom, store.get(playback.nowPlayingAtom)?.item.id));

store.sub(currentUserAtom, () => {
  if (!store.get(currentUserAtom)) void playback.close(); // who has signed out leaves nothing playing
});

function readListener(): Listener | undefined {
  const [server, user] = [store.get(mediaServerAtom), store.get(currentUserAtom)];
  const deviceId = store.get(clientInfoAtom)?.deviceId ?? '';
  return server && user && { server, userId: user.id, deviceId, streamHeaders: store.get(streamHeadersAtom) };
}
