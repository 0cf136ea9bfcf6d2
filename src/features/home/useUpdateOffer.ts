import { useStore } from 'jotai';
import { useEffect } from 'react';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { openWebPage } from '../../core/openWebPage';
import { preferencesAtom } from '../../core/Preferences';
import { remoteConfigAtom } from '../../core/remoteConfigAtom';
import { sendRequest } from '../../core/sendRequest';
import { offerUpdate } from './offerUpdate';

const WAIT_MS = 2000;

/** Some time after the page has come, so that nobody is held up. */
export function useUpdateOffer(): void {
  const store = useStore();
  useEffect(() => {
    let isShown = true;
    const timer = setTimeout(async () => {
      const config = store.get(remoteConfigAtom);
      if (!config) return;
      await offerUpdate({
        address: import.meta.env.VITE_NEWEST_VERSION_ADDRESS,
        appVersion: store.get(clientInfoAtom)!.appVersion,
        hoursBetweenRequests: config.hoursBetweenUpdateRequests,
        preferences: await store.get(preferencesAtom),
        sendRequest,
        isWanted: () => isShown,
        open: openWebPage,
      }).catch(error => appLogger.warning('Nobody tells the newest version', error));
    }, WAIT_MS);
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [store]);
}
