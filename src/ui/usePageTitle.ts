import { atom, useAtomValue, useSetAtom } from 'jotai';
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

/** Names in the window's title what lies over the pages, also when one of them gets its name only then. */
export function useCoverTitle(title: string | undefined): void {
  const covered = useAtomValue(pageTitleAtom);
  useLayoutEffect(() => {
    if (!title) return;
    document.title = `${title} | ${APP_NAME}`;
    return () => {
      document.title = covered ? `${covered} | ${APP_NAME}` : APP_NAME;
    };
  }, [title, covered]);
}
