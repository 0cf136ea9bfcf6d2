import type { Plugin } from 'vite';
import { BREAKPOINTS, type Breakpoint } from '../src/ui/breakpoints.ts';

/** On a television the focus is always seen, also where a script has given it after a press of the mouse. */
const FOCUS = ':is(:focus-visible, :where([data-device="tv"]) :focus)';

/** While keys are used, what comes to lie under the resting pointer doesn't light up beside the focus. */
const HOVER = ':hover:where(:not([data-pointer="resting"] *))';

/** Lets style sheets name the breakpoints, and gives two rules to all that shows the pointer or the focus. */
export const finishStyles: Plugin = {
  name: 'styles',
  enforce: 'pre',
  transform: {
    filter: { id: /\.css$/ },
    handler: code => ({
      code: code
        .replace(/\(--from-(\w+)\)/g, (_, name: Breakpoint) => `(min-width: ${BREAKPOINTS[name]}px)`)
        .replace(/:focus-visible\b/g, FOCUS)
        .replace(/:hover\b/g, HOVER),
      map: null, // lines stay where they are
    }),
  },
};
