import { useSyncExternalStore } from 'react';
import { BREAKPOINTS, type Breakpoint, fromBreakpoint, TELEVISION } from './breakpoints';

const NAMES = Object.keys(BREAKPOINTS) as Breakpoint[];
let queries: MediaQueryList[] | undefined;

/**
 * How much room a page has. Style sheets decide what they can by themselves; this is for what a view builds in another
 * way on a phone.
 */
export function useLayout() {
  const breakpoint = useSyncExternalStore(onResize, readBreakpoint);
  const isEnlarged = breakpoint === 'enlarged';
  const isCompact = isEnlarged || breakpoint === 'xs' || breakpoint === 'sm';
  return { breakpoint, isEnlarged, isCompact, isMediumOrSmaller: isCompact || breakpoint === 'md' };
}

function findQueries(): MediaQueryList[] {
  queries ??= NAMES.map(name => matchMedia(fromBreakpoint(name)));
  return queries;
}

function readBreakpoint(): Breakpoint | 'enlarged' {
  if (document.documentElement.dataset.device === 'tv') return TELEVISION;
  const queries = findQueries();
  return NAMES.findLast((_, index) => queries[index]!.matches) ?? 'enlarged';
}

function onResize(listener: () => void): () => void {
  const queries = findQueries();
  for (const query of queries) query.addEventListener('change', listener);
  return () => {
    for (const query of queries) query.removeEventListener('change', listener);
  };
}
