import { appLogger } from '../core/appLogger';
import { store } from '../core/host';
import { isLentAtom } from '../playback/playback';
import { keepPlaces } from './keepPlaces';
import { listDownloads } from './listDownloads';

/** In a film's own window, once the main one has gone, which has kept them until then. */
export function keepPlacesAlone(): void {
  const stop = store.sub(isLentAtom, () => {
    stop();
    listDownloads().then(keepPlaces, error => appLogger.warning('The place of a download is not kept', error));
  });
}
