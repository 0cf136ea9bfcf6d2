import { Provider } from 'jotai';
import type { ReactNode } from 'react';
import { store } from '../core/host';
import { Localized } from '../l10n';
import { Overlays } from '../ui/controls/Overlays';
import { HostNotices } from './HostNotices';

/** A window without pages, for what has been handed over to it. */
export function SideWindow({ children }: { children: ReactNode }) {
  return (
    <Provider store={store}>
      <Localized>
        {children}
        <HostNotices />
        <Overlays />
      </Localized>
    </Provider>
  );
}
