import type { ThemeMode } from '../../common/themeMode';
import { texts } from '../../l10n';
import type { IconName } from '../../ui/Icon';

interface Theme {
  icon: IconName;
  title(): string;
  text(): string;
}

export const THEMES: Record<ThemeMode, Theme> = {
  light: { icon: 'light_mode', title: () => texts.lightMode, text: () => texts.lightThemeMode },
  dark: { icon: 'dark_mode', title: () => texts.darkMode, text: () => texts.darkThemeMode },
  system: { icon: 'brightness_auto', title: () => texts.systemMode, text: () => texts.useSystemTheme },
};
