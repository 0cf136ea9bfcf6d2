/** How the app is coloured, in the order in which it is offered. "system" follows the device. */
export const THEME_MODES = ['light', 'dark', 'system'] as const;
export type ThemeMode = (typeof THEME_MODES)[number];

/** The stored choice. A new app is dark. */
export function readThemeMode(stored: unknown): ThemeMode {
  return THEME_MODES.find(mode => mode === stored) ?? 'dark';
}
