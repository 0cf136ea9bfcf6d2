import { useAtomValue } from 'jotai';
import { type ComponentProps, Suspense } from 'react';
import { later } from '../../pages';
import { besidePagesAtom } from './music/songAtom';
import { useIsEver } from './useIsEver';

const MiniPlayer = later(() => import('./music/MiniPlayer').then(it => it.MiniPlayer));

/** Below the pages, from the first time on that something plays beside them. */
export function MiniPlayerLayer(props: ComponentProps<typeof MiniPlayer>) {
  const isNeeded = useIsEver(useAtomValue(besidePagesAtom) !== undefined);
  return <Suspense>{isNeeded && <MiniPlayer {...props} />}</Suspense>;
}
