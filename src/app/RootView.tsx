import { type createStore, Provider } from 'jotai';
import type { ReactNode } from 'react';
import { Localized } from '../l10n';
import { PageBoundary, type Screens } from '../pages';
import { Overlays } from '../ui/controls/Overlays';
import { type PageStack, PageStackContext } from '../ui/PageStack';
import { Frame } from './shell/Frame';

interface RootViewProps {
  store: ReturnType<typeof createStore>;
  pages: PageStack;
  screens: Screens;
  /** Lies over everything. */
  children?: ReactNode;
}

export function RootView({ store, pages, screens, children }: RootViewProps) {
  return (
    <Provider store={store}>
      <Localized>
        <PageStackContext value={pages}>
          <PageBoundary isOutermost>
            <Frame screens={screens} />
            {children}
            <Overlays />
          </PageBoundary>
        </PageStackContext>
      </Localized>
    </Provider>
  );
}
