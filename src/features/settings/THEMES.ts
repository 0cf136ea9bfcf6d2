/*
 * Maps each theme mode to its icon and texts. The Record type makes a mode without an entry a
 * compile error.
 */
import type { ThemeMode } from '../../common/themeMode';
import { texts } from '../../l10n';
import type { IconName } from '../../ui/Icon';

interface Theme {
  /**
   * The texts are functions, so they are looked up when shown and not when the module loads.
   */
  icon: IconName;
  title(): string;
  text(): string;
}

export const THEMES: Record<ThemeMode, Theme> = {
  light: { icon: 'light_mode', title: () => texts.light, text: () => texts.lightThemeMode },
  dark: { icon: 'dark_mode', title: () => texts.dark, text: () => texts.darkThemeMode },
  system: { icon: 'brightness_auto', title: () => texts.automatic, text: () => texts.useSystemTheme },
};
