import { atom } from 'jotai';
import { OutboundWebSocketMessage } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { clientInfoAtom } from '../core/ClientInfo';
import { answerWindows, host, store, windowNumber } from '../core/host';
import { accountAtom } from '../session/accountAtom';
import { checkServer } from '../session/connect';
import { onServerMessage } from '../session/events';
import { onServerReachable } from '../session/onServerReachable';
import { userIdAtom } from '../session/session';
import { onUserDataChanged } from '../session/userData';
import { createMediaSession } from './orders/createMediaSession';
import { followCommands } from './orders/followCommands';
import { followOrders } from './orders/followOrders';
import { followPlayRequests } from './orders/followPlayRequests';
import { listenToMediaKeys } from './orders/listenToMediaKeys';
import { currentEntryOf } from './PlaybackState';
import { prepareScreen } from './pictures/showPictures';
import { bitrateLimit, isLentAtom, playback } from './playback';
import { readHandedOver } from './windows/playbackStateJson';

/** Until then the first page needs the machine for itself. */
const WARM_UP_AFTER_MS = 1000;

/** The server tells them to the window that has spoken last. They are for the one that plays. */
const ORDERS: readonly string[] = ['Play', 'Playstate', 'GeneralCommand'];

const readState = () => store.get(playback.stateAtom);

/** From now on media keys, the system's panels and the user's other apps can steer what plays, and it ends with its user. */
export function startPlayback(): void {
  store.sub(playback.picturesAtom, () => prepareScreen(store.get(playback.picturesAtom)!));
  listenToMediaKeys(playback, readState);
  if (windowNumber === 0) {
    createMediaSession(store, playback); // the system would show a film in its own window twice
    // Of a film that was closed with the window.
    if (bitrateLimit.read() !== undefined) void bitrateLimit.store(undefined).catch(() => {});
  }
  window.addEventListener('pagehide', playback.leave);
  onUserDataChanged(playback.followMarks);
  followUser();
  waitForServer();
  obeyOtherApps();
  const { systemMessages } = globalThis;
  if (!systemMessages) return;
  void import('./orders/followSystemPlayer').then(({ followSystemPlayer }) => followSystemPlayer(systemMessages));
  if (store.get(clientInfoAtom)?.isTv)
    void import('./watchNext/followWatchNext').then(({ followWatchNext }) => followWatchNext(systemMessages));
}

/** What couldn't begin without the server begins when it is back. */
function waitForServer(): void {
  const troubleAtom = atom(get => get(playback.stateAtom).trouble);
  const isWaiting = () => store.get(troubleAtom) === 'tooSlow';
  store.sub(troubleAtom, () => isWaiting() && checkServer());
  onServerReachable(() => isWaiting() && playback.goOn());
}

function followUser(): void {
  let lastUserId: string | undefined;
  const follow = () => {
    if (lastUserId) {
      // Who has gone leaves nothing playing, anywhere: what follows would count for the next user.
      void playback.close();
      void playback.playOn();
      void playback.setSpeed(1);
    }
    lastUserId = store.get(userIdAtom);
    if (lastUserId) setTimeout(() => requestIdleCallback(playback.warmUp), WARM_UP_AFTER_MS);
  };
  store.sub(userIdAtom, follow);
  follow();
}

function waitForPicture(): Promise<void> {
  return new Promise(resolve => {
    const follow = () => {
      if (readState().status === 'Buffering') return;
      stop();
      resolve();
    };
    const stop = store.sub(playback.stateAtom, follow);
    follow();
  });
}

function obeyOtherApps(): void {
  const requests = followPlayRequests({
    ...playback,
    isPlaying: () => currentEntryOf(readState()) !== undefined,
    readAccount: () => store.get(accountAtom),
    log: (message, error) => appLogger.warning(message, error),
  });
  let startsCount = 0;
  const play: typeof requests.play = request => {
    startsCount++;
    return requests.play(request).finally(() => startsCount--);
  };
  const obey = followOrders({ ...requests, play, followCommand: followCommands(playback, readState) });
  const isPlayingHere = () => !store.get(isLentAtom) && (startsCount > 0 || !!currentEntryOf(readState()));
  answerWindows({
    /** Says whether it did. */
    obey(json: unknown) {
      if (!isPlayingHere()) return false;
      obey(OutboundWebSocketMessage.read(json));
      return true;
    },
    /** A film whose window is older than this one. It plays on there until then. */
    async initialize(text: string) {
      if (!store.get(accountAtom)) return false;
      const handedOver = readHandedOver(text);
      await bitrateLimit.store(handedOver.bitrateLimit).catch(() => {}); // the host tells of a full disk
      await playback.takeOver(handedOver);
      await waitForPicture();
      return true;
    },
  });
  onServerMessage(async message => {
    if (!ORDERS.includes(message.is)) return;
    const offer = () => host.offerToWindows('obey', OutboundWebSocketMessage.write(message)).catch(() => false);
    if (isPlayingHere() || !(await offer())) obey(message);
  });
}
