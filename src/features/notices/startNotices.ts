import { type Atom, atom } from 'jotai';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';
import { preferencesAtom } from '../../core/Preferences';
import { remoteConfigAtom } from '../../core/remoteConfigAtom';
import { sendRequest } from '../../core/sendRequest';
import { pageEntriesAtom } from '../../pages';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { askForRating, countLaunch } from './askForRating';
import { askInGoodMoment } from './askInGoodMoment';
import { offerUpdate } from './offerUpdate';

/** Whoever goes on at once isn't held up. */
const WAIT_MS = 2000;

const isAtHomeAtom = atom(get => get(pageEntriesAtom).at(-1)?.page?.name === 'home');
const isQueueEmptyAtom = atom(get => currentEntryOf(get(playback.stateAtom)) === undefined);

/** From now on the app finds moments for what it would like to ask. */
export function startNotices(): void {
  const noteFailure = (error: unknown) => appLogger.warning('Nobody is asked how the app has been', error);
  countLaunch().catch(noteFailure);
  followLasting(isQueueEmptyAtom, () => askForRating().catch(noteFailure));
  followLasting(isAtHomeAtom, tellNewestVersion)();
}

/** Acts each time that it has become true and stays so for a while. The result has a look at how it is now. */
function followLasting(isSoAtom: Atom<boolean>, act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    clearTimeout(timer);
    if (store.get(isSoAtom)) timer = setTimeout(act, WAIT_MS);
  };
  store.sub(isSoAtom, look);
  return look;
}

async function tellNewestVersion(): Promise<void> {
  const config = store.get(remoteConfigAtom);
  if (!config) return;
  await offerUpdate({
    address: MAKER.newestVersionAddress,
    appVersion: store.get(clientInfoAtom)!.appVersion,
    hoursBetweenRequests: config.hoursBetweenUpdateRequests,
    preferences: await store.get(preferencesAtom),
    sendRequest,
    ask: async question => (store.get(isAtHomeAtom) ? askInGoodMoment(question) : undefined),
    open: openWebPage,
  }).catch(error => appLogger.warning('Nobody tells the newest version', error));
}
