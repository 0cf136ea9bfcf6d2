import { atom, type createStore } from 'jotai';
import { readThemeMode, type ThemeMode } from '../common/themeMode';
import type { ClientInfo } from './ClientInfo';
import { type Preferences, preferencesAtom } from './Preferences';
import { showTheme } from './showTheme';

type Device = Pick<ClientInfo, 'isTv' | 'isXrHeadset'>;

/** What can be switched on and off: the preference that keeps it, and what holds while nothing is stored. */
const SWITCHES = {
  forceDirectPlay: ['forceDirectPlaySettingsKey', () => false],
  enableBackdrop: ['enableBackdropSettingsKey', () => true],
  hqPosters: ['hgPostersKey', ({ isXrHeadset }: Device) => isXrHeadset],
  enableSkipIntro: ['enableSkipIntroSettingsKey', () => true],
  enableJellyScrub: ['enableJellyScrubPluginSettingsKey', () => true],
  enableTrakt: ['enableTraktSettingsKey', () => false],
  /** A narrow drawer that lies over the page and widens, made for a remote control, in place of drawer and search bar. */
  floatingDrawerEnabled: ['settingsFloatingDrawerEnabled', ({ isTv, isXrHeadset }: Device) => isTv || isXrHeadset],
  requireLoginToViewDownloads: ['settingsRequireLoginToViewDownloads', () => false],
  includeWatchedInRecommendation: ['includeWatchedInRecommendationSettingsKey', () => true],
} as const satisfies Record<string, readonly [key: string, usual: (device: Device) => boolean]>;

/** The user's choices on this device. */
export type ClientSettings = { readonly [Name in keyof typeof SWITCHES]: boolean } & { readonly themeMode: ThemeMode };

export function readClientSettings(preferences: Pick<Preferences, 'read'>, device: Device): ClientSettings {
  const switches = Object.entries(SWITCHES).map(([name, [key, usual]]) => [
    name,
    Boolean(preferences.read(key) ?? usual(device)),
  ]);
  return { ...Object.fromEntries(switches), themeMode: readThemeMode(preferences.read('theme')) };
}

/** Filled at the start, and follows the preferences. */
export const clientSettingsAtom = atom(
  readClientSettings({ read: () => undefined }, { isTv: false, isXrHeadset: false }),
);

/** Shows the stored choices, and each change of them. The theme changes by itself, before the disk has it. */
export function followPreferences(
  store: Pick<ReturnType<typeof createStore>, 'set'>,
  preferences: Pick<Preferences, 'read' | 'onChange'>,
  device: Device,
): void {
  store.set(clientSettingsAtom, readClientSettings(preferences, device));
  preferences.onChange(() =>
    store.set(clientSettingsAtom, ({ themeMode }) => ({ ...readClientSettings(preferences, device), themeMode })),
  );
}

/** The choice holds at once. One that the disk doesn't take is forgotten with the next start. */
export const themeModeAtom = atom(
  get => get(clientSettingsAtom).themeMode,
  async (get, set, themeMode: ThemeMode) => {
    set(clientSettingsAtom, settings => ({ ...settings, themeMode }));
    showTheme(themeMode);
    await (await get(preferencesAtom)).store('theme', themeMode).catch(() => {}); // the host tells of a full disk
  },
);
