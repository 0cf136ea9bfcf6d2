import { useSetAtom } from 'jotai';
import { clientSettingsAtom } from '../core/clientSettings';
import { type Locale, showLocale, texts } from '../l10n';

/** The app's language, and how the user changes it: at once, and for the next start. */
export function useLocale() {
  const choose = useSetAtom(clientSettingsAtom);
  const setLocale = async (locale: Locale) => {
    await showLocale(locale);
    await choose({ locale });
  };
  return [texts.localeName, setLocale] as const;
}
