/** The languages that Quorvin speaks, in the order in which they are offered. */
export const LOCALES = ['de', 'en', 'es', 'fr', 'hi', 'it', 'ja', 'pt', 'ru', 'zh'] as const;

export type Locale = (typeof LOCALES)[number];

/**
 * The language for what is stored or comes from a server: "pt_BR" is Portuguese, and codes that have been replaced mean
 * their successors. English where nothing fits.
 */
export function pickLocale(tag: unknown): Locale {
  const language = languageOf(String(tag ?? ''));
  return LOCALES.find(locale => locale === language) ?? 'en';
}

/** A language's name in its own words, and nothing for a code without one. */
export function localeLanguageName(tag: string): string {
  const language = languageOf(tag);
  return (language && new Intl.DisplayNames(language, { type: 'language', fallback: 'none' }).of(language)) || '';
}

function languageOf(tag: string): string | undefined {
  try {
    return new Intl.Locale(tag.replaceAll('_', '-')).language;
  } catch {
    return undefined; // no language tag at all
  }
}
