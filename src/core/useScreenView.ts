import { useEffect, useEffectEvent } from 'react';
import type { UsageEvent } from '../platform/Notes';
import { usageLogAtom } from './createUsageLog';
import { store } from './host';

/** Notes once that the user has come to this view. */
export function useScreenView(pageName: string, screenName = pageName, parameters?: UsageEvent['parameters']): void {
  const note = useEffectEvent(() => void store.get(usageLogAtom)?.logScreenView(pageName, screenName, parameters));
  useEffect(() => note(), []);
}
