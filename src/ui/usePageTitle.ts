import { useLayoutEffect } from 'react';

const APP_NAME = 'Quorvin';

/** Names the page in the window's title and in the list of windows, for as long as it is shown. */
export function usePageTitle(title: string | undefined): void {
  useLayoutEffect(() => {
    if (!title) return;
    document.title = `${title} | ${APP_NAME}`;
    return () => {
      document.title = APP_NAME;
    };
  }, [title]);
}
