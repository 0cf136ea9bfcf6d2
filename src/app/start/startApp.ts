import { clientInfoAtom } from '../../ui/common/ClientInfo';
import { Preferences, preferencesAtom } from '../../ui/common/Preferences';
import { createUsageLog, usageLogAtom } from '../createUsageLog';
import { host, store } from '../host';
import { REMOTE_DEFAULTS, remoteConfigAtom } from '../remoteConfigAtom';
import { probeDevice } from './probeDevice';
import { watchErrors } from './watchErrors';

/** Makes what screens take for granted. Later steps rely on earlier ones. */
export async function startApp(): Promise<void> {
  const [preferences, clientInfo] = await Promise.all([Preferences.load(host), probeDevice(host)]);
  store.set(preferencesAtom, preferences);
  store.set(clientInfoAtom, clientInfo);

  store.set(usageLogAtom, createUsageLog(host, clientInfo));
  if (!clientInfo.isXrHeadset) {
    store.set(remoteConfigAtom, REMOTE_DEFAULTS);
    watchErrors(host);
  }
}
