import { atom } from 'jotai';
import { readThemeMode, type ThemeMode } from '../common/themeMode';
import type { ClientInfo } from '../ui/common/ClientInfo';
import { type Preferences, preferencesAtom } from '../ui/common/Preferences';
import { showTheme } from './showTheme';

/** The user's choices about the frame around every page. */
export interface FrameSettings {
  themeMode: ThemeMode;
  /** A narrow drawer that lies over the page and widens, made for a remote control, in place of drawer and search bar. */
  isDrawerFloating: boolean;
  showsBackdrops: boolean;
}

/** Filled at the start. */
export const frameSettingsAtom = atom<FrameSettings>({
  themeMode: 'dark',
  isDrawerFloating: false,
  showsBackdrops: true,
});

export function readFrameSettings(
  preferences: Pick<Preferences, 'read'>,
  { isTv, isXrHeadset }: Pick<ClientInfo, 'isTv' | 'isXrHeadset'>,
): FrameSettings {
  return {
    themeMode: readThemeMode(preferences.read('theme')),
    isDrawerFloating: Boolean(preferences.read('settingsFloatingDrawerEnabled') ?? (isTv || isXrHeadset)),
    showsBackdrops: Boolean(preferences.read('enableBackdropSettingsKey') ?? true),
  };
}

/** The choice holds at once. One that the disk doesn't take is forgotten with the next start. */
export const themeModeAtom = atom(
  get => get(frameSettingsAtom).themeMode,
  async (get, set, themeMode: ThemeMode) => {
    set(frameSettingsAtom, settings => ({ ...settings, themeMode }));
    showTheme(themeMode);
    await (await get(preferencesAtom)).store('theme', themeMode).catch(() => {}); // the host tells of a full disk
  },
);
