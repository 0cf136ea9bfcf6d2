import { createStore } from 'jotai';
import type { ReactNode } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom, followPreferences } from '../../core/clientSettings';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { showLocale } from '../../l10n';
import { startPages } from '../../pages';
import type { PreferenceValue } from '../../platform/Preferences';
import { currentServerAtom, currentUserAtom, librariesAtom, sessionAtom } from '../../session/session';
import { RootView } from '../RootView';
import { createStandInScreens, type Titles } from './standInScreens';

interface TrialOptions {
  isTv?: boolean;
  preferences?: Record<string, PreferenceValue>;
  titles?: Titles;
}

const NO_TITLES: Titles = { films: [], episodes: [] };
/** Else a tour would lie over the frame as soon as a song plays. */
const SHOWN_AROUND = { keyMiniAudioPlayerOnboarded: true, 'keyLargeAudioPlayerOnboarded1.8.3': true };

/**
 * The app's frame around simple pages, without a host: somebody who doesn't exist is signed in at a server that doesn't
 * either. A window can hold one.
 */
export async function createTrial({ isTv = false, preferences: stored = {}, titles = NO_TITLES }: TrialOptions = {}) {
  const store = createStore();
  const preferences = await Preferences.load({
    loadPreferences: async () => ({ ...SHOWN_AROUND, ...stored }),
    storePreference: async () => {},
  });
  const clientInfo = {
    clientName: 'Quorvin',
    appVersion: '1.0.0',
    deviceId: '0',
    deviceModel: 'trial',
    isTv,
    isXrHeadset: false,
    isDesktop: !isTv,
    isPhysicalDevice: false,
    backendAddress: 'https://backend.example',
  };
  store.set(preferencesAtom, preferences);
  store.set(clientInfoAtom, clientInfo);
  followPreferences(store, preferences, clientInfo);
  const { locale, themeMode } = store.get(clientSettingsAtom);
  await showLocale(locale);
  Object.assign(document.documentElement.dataset, {
    theme: themeMode,
    device: isTv ? 'tv' : 'desktop',
  });

  store.set(sessionAtom, {
    hasServers: true,
    hasCurrentServer: true,
    isSignedIn: true,
  });
  store.set(currentUserAtom, { id: 'mira', name: 'Mira', isAdministrator: true });
  store.set(currentServerAtom, { name: 'Living room' });
  store.set(librariesAtom, [
    { id: 'films', name: 'Movies', collectionType: 'movies' },
    { id: 'series', name: 'Shows', collectionType: 'tvshows' },
    { id: 'music', name: 'Music', collectionType: 'music' },
    { id: 'books', name: 'Books', collectionType: 'books' },
  ]);

  const pages = startPages(store, () => store.get(sessionAtom));
  const view: ReactNode = <RootView store={store} pages={pages} screens={createStandInScreens(titles)} />;
  return { store, pages, view };
}
