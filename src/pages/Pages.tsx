import { useAtomValue } from 'jotai';
import { Activity, type ComponentProps, type ComponentType, memo, Suspense, useLayoutEffect } from 'react';
import { type FocusAreaProps, focusArea } from '../ui/focus';
import { pageTitleAtom } from '../ui/usePageTitle';
import { type PageEntry, pageEntriesAtom } from './createPageStack';
import { PageBoundary } from './PageBoundary';
import styles from './Pages.module.css';
import { PageTrouble } from './PageTrouble';
import type { RouteName, ValuesOf } from './routes';
import { ScrollBar } from './ScrollBar';

/** The screen of each route. */
export type Screens = { [N in RouteName]?: ComponentType<ValuesOf<N>> };

/** The areas around the pages, which the arrow keys reach from them. */
type Neighbours = Pick<FocusAreaProps, 'left' | 'right' | 'up' | 'down'>;

interface PagesProps extends Neighbours {
  screens: Screens;
}

/** Shows the page on top and keeps those below alive, hidden and with their effects stopped. */
export function Pages({ screens, left, right, up, down }: PagesProps) {
  const entries = useAtomValue(pageEntriesAtom);
  return entries.map((entry, i) => (
    <Activity key={entry.id} mode={i === entries.length - 1 ? 'visible' : 'hidden'}>
      <OpenPage entry={entry} screens={screens} left={left} right={right} up={up} down={down} />
    </Activity>
  ));
}

interface OpenPageProps extends PagesProps {
  entry: PageEntry;
}

const OpenPage = memo(({ entry, screens, left, right, up, down }: OpenPageProps) => (
  <>
    <NamedMain
      className={styles.page}
      data-area="page"
      data-scroller=""
      data-left={left}
      data-right={right}
      data-up={up}
      data-down={down}
    >
      <Suspense>
        <PageContent entry={entry} screens={screens} />
      </Suspense>
    </NamedMain>
    <ScrollBar />
  </>
));

/** A screen reader says the name when the focus comes to a new page. */
function NamedMain(props: ComponentProps<'main'>) {
  return <main aria-label={useAtomValue(pageTitleAtom)} {...props} />;
}

type PageContentProps = Pick<OpenPageProps, 'entry' | 'screens'>;

function PageContent({ entry, screens }: PageContentProps) {
  // Runs each time the page is shown: the focus goes to where it was, or to the first place. A page that opens while
  // somebody writes leaves it to the field.
  useLayoutEffect(() => {
    if (!document.activeElement?.matches('[data-writes-to-page]')) focusArea('page');
  }, []);
  return (
    <PageBoundary>
      <Screen entry={entry} screens={screens} />
    </PageBoundary>
  );
}

function Screen({ entry: { page }, screens }: PageContentProps) {
  const View = page && (screens[page.name] as ComponentType<typeof page.values> | undefined);
  return View ? <View {...page.values} /> : <PageTrouble />;
}
