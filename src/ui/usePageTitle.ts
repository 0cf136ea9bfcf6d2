import { atom, useSetAtom } from 'jotai';
import { useLayoutEffect } from 'react';

const APP_NAME = 'Quorvin';

/** What the page that is shown is called. */
export const pageTitleAtom = atom<string>();

/** Names the page in the window's title, in the list of windows and in the search bar, for as long as it is shown. */
export function usePageTitle(title: string | undefined): void {
  const setTitle = useSetAtom(pageTitleAtom);
  useLayoutEffect(() => {
    if (!title) return;
    document.title = `${title} | ${APP_NAME}`;
    setTitle(title);
    return () => {
      document.title = APP_NAME;
      setTitle(undefined);
    };
  }, [title, setTitle]);
}
