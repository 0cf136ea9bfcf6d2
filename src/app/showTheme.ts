import type { ThemeMode } from '../common/themeMode';

/** Gives the whole window other colours, which grow out of the old ones. */
export function showTheme(mode: ThemeMode): void {
  document.startViewTransition(() => {
    document.documentElement.dataset.theme = mode;
  });
}
