import { createContext, createElement, type ReactNode, use, useSyncExternalStore } from 'react';
import { en, type Texts } from './en';
import type { Locale } from './locales';

/** Every language but English is loaded when it is chosen. */
const loaders: Record<Locale, () => Texts | Promise<Texts>> = {
  en: () => en,
  de: () => import('./de').then(it => it.de),
  es: () => import('./es').then(it => it.es),
  fr: () => import('./fr').then(it => it.fr),
  hi: () => import('./hi').then(it => it.hi),
  it: () => import('./it').then(it => it.it),
  ja: () => import('./ja').then(it => it.ja),
  pt: () => import('./pt').then(it => it.pt),
  ru: () => import('./ru').then(it => it.ru),
  zh: () => import('./zh').then(it => it.zh),
};

let current: Texts = en;
let wanted: Locale = 'en';
let hasViews = false;
const listeners = new Set<() => void>();
const TextsContext = createContext<Texts | undefined>(undefined);

/**
 * All texts of the app, in the user's language. A view reads them while it renders (`texts.retry`,
 * `texts.seasonNumber(2)`), and renders again when the language changes. Kept in `useMemo` or in a state it would grow old.
 */
export const texts = new Proxy(en, {
  get: (_, key) => Reflect.get(readTexts(), key),
});

/** Changes the language of the whole app at once. It stays as it is when the texts can't be loaded. */
export async function showLocale(locale: Locale): Promise<void> {
  wanted = locale;
  const loaded = await loaders[locale]();
  if (wanted !== locale) return; // another one was chosen meanwhile
  current = loaded;
  document.documentElement.lang = locale;
  for (const tell of listeners) tell();
}

/** Stands around all views, so that a change of language reaches them. */
export function Localized({ children }: { children: ReactNode }) {
  hasViews = true;
  return createElement(TextsContext, { value: useSyncExternalStore(onChange, () => current) }, children);
}

/** `use` may stand behind a condition, and makes even a memoized view render again when the context changes. */
function readTexts(): Texts {
  if (!hasViews) return current;
  try {
    return use(TextsContext) ?? current;
  } catch {
    return current; // outside of rendering, such as in an event
  }
}

function onChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
