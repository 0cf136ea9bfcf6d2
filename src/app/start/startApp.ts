import { appLogger } from '../../core/appLogger';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom, followPreferences } from '../../core/clientSettings';
import { createUsageLog, usageLogAtom } from '../../core/createUsageLog';
import { host, store } from '../../core/host';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { probeDevice } from '../../core/probeDevice';
import { keyOfRemoteValue, readRemoteConfig, remoteConfigAtom } from '../../core/remoteConfigAtom';
import { showLocale } from '../../l10n';
import type { SavedAccounts } from '../../platform/Accounts';
import { startSession } from '../../session/startSession';
import { followOtherWindows } from './followOtherWindows';
import { isNetworkFailure } from './isNetworkFailure';
import { watchErrors } from './watchErrors';

/** Makes what every screen takes for granted. Later steps rely on earlier ones; the first screen comes after all. */
export async function startApp(): Promise<void> {
  const [preferences, clientInfo, accounts] = await askHost();
  store.set(preferencesAtom, preferences);
  store.set(clientInfoAtom, clientInfo);
  if (!clientInfo.isXrHeadset) watchErrors(host);
  followPreferences(store, preferences, clientInfo);
  followOtherWindows(preferences);
  if (clientInfo.isTv) document.documentElement.dataset.device = 'tv';
  startSession(accounts, preferences);
  // Without its texts a language gives way to English.
  await showLocale(store.get(clientSettingsAtom).locale).catch(error => appLogger.warning('No texts', error));

  store.set(usageLogAtom, createUsageLog(host, clientInfo));
  if (!clientInfo.isXrHeadset) {
    store.set(
      remoteConfigAtom,
      readRemoteConfig(name => preferences.read(keyOfRemoteValue(name))),
    );
  }
}

/** All in one go, and again when the connection is lost meanwhile: there is nothing to show without these. */
async function askHost(): Promise<[Preferences, ClientInfo, SavedAccounts]> {
  try {
    return await Promise.all([Preferences.load(host), probeDevice(host), loadAccounts()]);
  } catch (error) {
    if (isNetworkFailure(error)) return askHost();
    throw error;
  }
}

async function loadAccounts(): Promise<SavedAccounts> {
  try {
    return await host.loadAccounts();
  } catch (error) {
    if (isNetworkFailure(error)) throw error;
    appLogger.error('No servers could be loaded', error);
    return { servers: [], users: [], arePassing: true }; // the next start may find them
  }
}
