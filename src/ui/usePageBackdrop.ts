import { useSetAtom } from 'jotai';
import { useLayoutEffect } from 'react';
import { pageBackdropAtom } from './pageBackdropAtom';

/** Colours the window after the page's picture, for as long as the page is the one that is shown. */
export function usePageBackdrop(blurHash: string | undefined): void {
  const setBackdrop = useSetAtom(pageBackdropAtom);
  useLayoutEffect(() => {
    setBackdrop(blurHash);
    return () => setBackdrop(undefined);
  }, [blurHash, setBackdrop]);
}
