import { atom } from 'jotai';
import { appLogger } from '../core/appLogger';
import { clientInfoAtom } from '../core/ClientInfo';
import { clientSettingsAtom } from '../core/clientSettings';
import { host, store, windowNumber } from '../core/host';
import { type Preferences, preferencesAtom } from '../core/Preferences';
import { texts } from '../l10n';
import { accountAtom } from '../session/accountAtom';
import { serverStateAtom } from '../session/session';
import { leaveAt } from '../session/userData';
import { showMessage } from '../ui/controls/showMessage';
import { createBitrateLimit } from './createBitrateLimit';
import { createPlayback } from './createPlayback';
import { readVideoFit } from './PlaybackState';
import { keepPlace } from './places/untoldPlaces';
import { createMediaEntry } from './queue/QueueEntry';
import { findDownloadedFile } from './streams/findDownloadedFile';
import { connectPlayer } from './targets/local/connectPlayer';

const FIT_MODE = 'settingsVideoDisplayMode';
const NEWS = {
  takesLonger: () => texts.takesALittleLonger,
  noSubtitles: () => texts.couldNotLoadSubtitles,
  noOtherStream: () => texts.couldNotChangeQuality,
  passedOver: (title = '') => texts.cantBePlayed(title),
};

export const bitrateLimit = createBitrateLimit(() => readPreferences());

/** Until the main window has gone. */
export const isLentAtom = atom(windowNumber !== 0);

export const playback = createPlayback({
  store,
  host,
  connectPlayer,
  readAccount: () => store.get(accountAtom),
  isLent: () => store.get(isLentAtom),
  leaveAt,
  keepPlace,
  isServerReachable: () => store.get(serverStateAtom) !== 'unreachable',
  findFile: findDownloadedFile,
  readSubtitles: host.readDownloadSubtitles,
  async chooseProfile(codecs, mustConvert) {
    if (store.get(clientSettingsAtom).forceDirectPlay) return undefined;
    const { buildLocalProfile } = await import('./streams/deviceProfiles/buildLocalProfile');
    return buildLocalProfile(codecs, mustConvert, store.get(clientInfoAtom)?.isTv);
  },
  bitrateLimit,
  fitMode: {
    read: () => readVideoFit(readPreferences().read(FIT_MODE)),
    store: fit => readPreferences().store(FIT_MODE, fit),
  },
  tell: (news, title) => showMessage(NEWS[news](title)),
  log: (message, error) => appLogger.warning(message, error),
});

/** For what the media server doesn't have. */
export const playEntries = (entries: readonly Parameters<typeof createMediaEntry>[0][]): Promise<boolean> =>
  playback.playEntries(entries.map(createMediaEntry));

/** They are there before the first page. */
const readPreferences = () => store.get(preferencesAtom) as Preferences;
