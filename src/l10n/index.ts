export { describeHostTrouble } from './describeHostTrouble';
export { formatRelativeTime } from './formatRelativeTime';
export { LOCALES, type Locale, localeLanguageName, pickLocale } from './locales';
export { textAround } from './textAround';
export { Localized, showLocale, texts } from './texts';
