export { describeHostTrouble } from './describeHostTrouble';
export { formatRelativeTime } from './formatRelativeTime';
export { formatTimeOfDay } from './formatTimeOfDay';
export { LOCALES, type Locale, localeLanguageName, pickLocale } from './locales';
export { nameDownloadTrouble } from './nameDownloadTrouble';
export { Localized, showLocale, texts } from './texts';
