import { useAtomValue } from 'jotai';
import { Activity, type ComponentType, memo, useLayoutEffect } from 'react';
import { focusArea } from '../../ui/common/focus';
import styles from './Pages.module.css';
import { type PageEntry, pageEntriesAtom } from './pageStack';
import { type RouteName, readLocation, type ValuesOf } from './routes';

/** The screen of each route. */
export type Screens = { [N in RouteName]?: ComponentType<ValuesOf<N>> };

/** Shows the page on top and keeps those below alive, hidden and with their effects stopped. */
export function Pages({ screens }: { screens: Screens }) {
  const entries = useAtomValue(pageEntriesAtom);
  return entries.map((entry, i) => (
    <Activity key={entry.id} mode={i === entries.length - 1 ? 'visible' : 'hidden'}>
      <OpenPage entry={entry} screens={screens} />
    </Activity>
  ));
}

const OpenPage = memo(({ entry, screens }: { entry: PageEntry; screens: Screens }) => {
  const { name, values } = readLocation(entry.location);
  const Screen = screens[name] as ComponentType<typeof values>;
  // Runs each time the page is shown: the focus goes to where it was, or to the first place.
  useLayoutEffect(() => void focusArea('page'), []);
  return (
    <main className={styles.page} data-area="page" data-left="drawer" data-scroller="">
      <Screen {...values} />
    </main>
  );
});
