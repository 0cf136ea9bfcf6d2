import type { Plugin } from 'vite';
import { BREAKPOINTS, type Breakpoint } from '../src/ui/breakpoints.ts';

/** Lets style sheets name the breakpoints, which the browser knows as numbers only. */
export const writeBreakpoints: Plugin = {
  name: 'breakpoints',
  enforce: 'pre',
  transform: {
    filter: { id: /\.css$/ },
    handler: code => ({
      code: code.replace(/\(--from-(\w+)\)/g, (_, name: Breakpoint) => `(min-width: ${BREAKPOINTS[name]}px)`),
      map: null, // lines stay where they are
    }),
  },
};
