import { clientSettingsAtom } from '../../core/clientSettings';
import { shareNews, store } from '../../core/host';
import type { Preferences } from '../../core/Preferences';
import { showLocale } from '../../l10n';
import type { PreferenceValue } from '../../platform/Preferences';

/** What is chosen in another window holds here too. A language shows by itself only where it is chosen. */
export function followOtherWindows(preferences: Preferences): void {
  shareNews('preference', ({ key, value }: { key: string; value?: PreferenceValue }) => {
    preferences.learn(key, value);
    const { locale } = store.get(clientSettingsAtom);
    if (key === 'locale') showLocale(locale).catch(() => {}); // without its texts the old one stays
  });
}
