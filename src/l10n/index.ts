export { describeHostTrouble } from './describeHostTrouble';
export { formatRelativeTime } from './formatRelativeTime';
export { formatTimeOfDay } from './formatTimeOfDay';
export { LOCALES, type Locale, localeLanguageName, pickLocale } from './locales';
export { Localized, showLocale, texts } from './texts';
