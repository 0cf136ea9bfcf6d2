import { readThemeMode } from '../../common/themeMode';
import { clientSettingsAtom } from '../../core/clientSettings';
import { shareNews, store } from '../../core/host';
import type { Preferences } from '../../core/Preferences';
import { showTheme } from '../../core/showTheme';
import { pickLocale, showLocale } from '../../l10n';
import type { PreferenceValue } from '../../platform/Preferences';

/** What is chosen in another window holds here too. A theme or a language shows by itself only where it is chosen. */
export function followOtherWindows(preferences: Preferences): void {
  shareNews('preference', ({ key, value }: { key: string; value?: PreferenceValue }) => {
    preferences.learn(key, value);
    if (key === 'locale') showLocale(pickLocale(value)).catch(() => {}); // without its texts the old one stays
    if (key === 'theme') {
      const themeMode = readThemeMode(value);
      store.set(clientSettingsAtom, settings => ({ ...settings, themeMode }));
      showTheme(themeMode);
    }
  });
}
