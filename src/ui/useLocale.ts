import { useAtomValue } from 'jotai';
import { preferencesAtom } from '../core/Preferences';
import { type Locale, showLocale, texts } from '../l10n';

/** The app's language, and how the user changes it: at once, and for the next start. */
export function useLocale() {
  const preferences = useAtomValue(preferencesAtom);
  const setLocale = async (locale: Locale) => {
    await showLocale(locale);
    await preferences.store('locale', locale).catch(() => {}); // the host tells of a full disk
  };
  return [texts.localeName, setLocale] as const;
}
