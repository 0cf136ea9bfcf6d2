import { useAtomValue } from 'jotai';
import { Suspense, useEffect, useState } from 'react';
import { clientSettingsAtom } from '../../core/clientSettings';
import { MiniPlayerLayer, MusicLayer } from '../../features/player';
import { later, Pages, pageEntriesAtom, type Screens } from '../../pages';
import { sessionAtom } from '../../session/session';
import { BackdropLayer } from './BackdropLayer';
import { DockedDrawer } from './DockedDrawer';
import { FloatingDrawer } from './FloatingDrawer';
import styles from './Frame.module.css';
import { frameOf } from './frameOf';
import { PageFade } from './PageFade';
import { SearchBar } from './SearchBar';
import { ServerPagesBar } from './ServerPagesBar';

const SlideOutDrawer = later(() => import('./SlideOutDrawer').then(it => it.SlideOutDrawer));

/** What stands around every page. The pages stay in their place while it changes, so that they are kept. */
export function Frame({ screens }: { screens: Screens }) {
  const { location, page } = useAtomValue(pageEntriesAtom).at(-1)!;
  const { floatingDrawerEnabled } = useAtomValue(clientSettingsAtom);
  const { isSignedIn } = useAtomValue(sessionAtom);
  const [isDrawerOut, setIsDrawerOut] = useState(false);
  const [isDrawerNarrow, setIsDrawerNarrow] = useState(false);
  useEffect(() => setIsDrawerNarrow(false), [floatingDrawerEnabled]); // each form begins as it is made to be

  const kind = frameOf(page?.name, floatingDrawerEnabled, isSignedIn);
  const hasBar = kind === 'serverPages';
  return (
    <div className={`${styles.frame} ${styles[kind]} ${isDrawerNarrow ? styles.narrow : ''}`}>
      {(kind === 'floating' || kind === 'docked') && <PageFade page={page} />}
      {kind === 'floating' && <FloatingDrawer location={location} />}
      {kind === 'docked' && (
        <>
          <DockedDrawer location={location} isNarrow={isDrawerNarrow} onResize={setIsDrawerNarrow} />
          <SearchBar page={page} onOpenDrawer={() => setIsDrawerOut(true)} />
          <Suspense>
            {isDrawerOut && <SlideOutDrawer location={location} onClose={() => setIsDrawerOut(false)} />}
          </Suspense>
        </>
      )}
      <BackdropLayer page={page} />
      <Pages
        screens={screens}
        left="drawer"
        up="searchBar"
        right="musicPanel"
        down={hasBar ? 'serverPagesBar' : 'miniPlayer notices'}
      />
      {hasBar && <ServerPagesBar />}
      <MiniPlayerLayer left="drawer" up={hasBar ? 'serverPagesBar' : 'page'} />
      <MusicLayer />
    </div>
  );
}
