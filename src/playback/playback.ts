import { atom } from 'jotai';
import { OutboundWebSocketMessage } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { clientInfoAtom } from '../core/ClientInfo';
import { clientSettingsAtom } from '../core/clientSettings';
import { answerWindows, host, store, windowNumber } from '../core/host';
import { type Preferences, preferencesAtom } from '../core/Preferences';
import { texts } from '../l10n';
import { accountAtom } from '../session/accountAtom';
import { onServerMessage } from '../session/events';
import { currentUserAtom, serverStateAtom } from '../session/session';
import { showMessage } from '../ui/controls/showMessage';
import { createPlayback } from './createPlayback';
import { followCommands } from './followCommands';
import { followPlayRequests } from './followPlayRequests';
import { currentEntryOf, readVideoFit } from './PlaybackState';
import { playItemsAtom } from './PlayItemsIntent';
import { prepareScreen } from './pictures/showPictures';
import { playingItemIdAtom } from './playingItemIdAtom';
import { playQueueAtom } from './playQueue';
import { createMediaEntry } from './queue/QueueEntry';
import { buildConvertingProfile } from './streams/deviceProfiles/buildConvertingProfile';
import { buildDeviceProfile } from './streams/deviceProfiles/buildDeviceProfile';
import { buildProbeProfile } from './streams/deviceProfiles/buildProbeProfile';

const BITRATE_LIMIT = 'settingsVideoMaxStreamingBitrate';
/** Until then the first page needs the machine for itself. */
const WARM_UP_AFTER_MS = 1000;
const FIT_MODE = 'settingsVideoDisplayMode';
const NEWS = {
  takesLonger: () => texts.takesALittleLonger,
  noSubtitles: () => texts.couldNotLoadSubtitles,
};

/** In bits per second, until the player is closed. */
export const bitrateLimit = {
  read: () => readPreferences().read(BITRATE_LIMIT) as number | undefined,
  store: (limit: number | undefined) => readPreferences().store(BITRATE_LIMIT, limit),
};

/** Until the main window has gone. */
export const isLentAtom = atom(windowNumber !== 0);

export const playback = createPlayback({
  store,
  host,
  readAccount: () => store.get(accountAtom),
  isLent: () => store.get(isLentAtom),
  isServerReachable: () => store.get(serverStateAtom) !== 'unreachable',
  chooseProfile(codecs, mustConvert) {
    if (store.get(clientSettingsAtom).forceDirectPlay) return undefined;
    if (mustConvert) return buildConvertingProfile();
    return codecs ? buildDeviceProfile(codecs) : buildProbeProfile(store.get(clientInfoAtom)?.isTv ?? false);
  },
  bitrateLimit,
  fitMode: {
    read: () => readVideoFit(readPreferences().read(FIT_MODE)),
    store: fit => readPreferences().store(FIT_MODE, fit),
  },
  tell: news => showMessage(NEWS[news]()),
  log: (message, error) => appLogger.warning(message, error),
});

store.set(playItemsAtom, () => playback.playItems);
store.sub(playback.stateAtom, tellItems);
store.sub(playback.picturesAtom, () => prepareScreen(store.get(playback.picturesAtom)!));

const userIdAtom = atom(get => get(currentUserAtom)?.id);
let lastUserId: string | undefined;
store.sub(userIdAtom, () => {
  if (lastUserId) {
    // Who has gone leaves nothing playing, anywhere: what follows would count for the next user.
    void playback.close();
    void playback.playOn();
  }
  lastUserId = store.get(userIdAtom);
  if (lastUserId) setTimeout(() => requestIdleCallback(playback.warmUp), WARM_UP_AFTER_MS);
});

/** For what the media server doesn't have. */
export const playEntries = (entries: readonly Parameters<typeof createMediaEntry>[0][]): Promise<boolean> =>
  playback.playEntries(entries.map(createMediaEntry));

const playFromElsewhere = followPlayRequests({
  playItems: playback.playItems,
  isQueued(itemIds) {
    const { queue, status } = store.get(playback.stateAtom);
    return status !== 'Error' && queue.some(({ id }) => itemIds.includes(id));
  },
  readAccount: () => store.get(accountAtom),
  log: (message, error) => appLogger.warning(message, error),
});
const followCommand = followCommands(playback, () => store.get(playback.stateAtom));
const obey = (message: OutboundWebSocketMessage) => {
  if (message.is === 'Play' && message.value.data) void playFromElsewhere(message.value.data);
  followCommand(message);
};
answerWindows({ obey: (json: unknown) => obey(OutboundWebSocketMessage.read(json)) });
onServerMessage(message => {
  const isForOwner = store.get(isLentAtom) && ['Play', 'Playstate'].includes(message.is);
  if (!isForOwner) return obey(message);
  const telling = host.callWindow(0, 'obey', OutboundWebSocketMessage.write(message));
  telling.catch(error => appLogger.warning('The main window did not obey', error));
});

/** Cards and menus know what plays without knowing the player. */
function tellItems(): void {
  const state = store.get(playback.stateAtom);
  const { queue, currentItemIndex = -1 } = state;
  const playing = currentEntryOf(state)?.item;
  store.set(playingItemIdAtom, playing?.id);
  store.set(playQueueAtom, known => {
    if (!playing) return undefined;
    const ids = queue.map(({ item }) => item?.id);
    const isSame = known?.currentIndex === currentItemIndex && String(known.ids) === String(ids);
    if (isSame) return known;
    const { enqueue, moveEntry: move, removeEntry: remove } = playback;
    return { ids, currentIndex: currentItemIndex, enqueue, move, remove };
  });
}

/** They are there before the first page. */
const readPreferences = () => store.get(preferencesAtom) as Preferences;
