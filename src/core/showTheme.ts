import type { ThemeMode } from '../common/themeMode';

/** Gives the whole window other colours, which grow out of the old ones. */
export function showTheme(mode: ThemeMode): void {
  const { ready } = document.startViewTransition(() => {
    document.documentElement.dataset.theme = mode;
  });
  ready.catch(() => {}); // the next choice, or a hidden window, has cut the growing short
}
