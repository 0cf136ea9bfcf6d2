import type { CSSOptions } from 'vite';
import { type Breakpoint, fromBreakpoint } from '../src/ui/breakpoints.ts';

/** On a television the focus is always seen, also where a script has given it after a press of the mouse. */
const FOCUS = ':is(:focus-visible, :where([data-device="tv"]) :focus)';

/** While keys are used, what comes to lie under the resting pointer doesn't light up beside the focus. */
const HOVER = ':hover:where(:not([data-pointer="resting"] *))';

/** Lets style sheets name the breakpoints, and gives two rules to all that shows the pointer or the focus. */
export const finishStyles: CSSOptions = {
  postcss: {
    plugins: [
      {
        postcssPlugin: 'finish-styles',
        // By then a style sheet has in it what it composes from others.
        OnceExit(sheet) {
          sheet.walkAtRules('media', rule => {
            rule.params = rule.params.replace(/\(--from-(\w+)\)/g, (_, name: Breakpoint) => fromBreakpoint(name));
          });
          sheet.walkRules(rule => {
            rule.selector = rule.selector.replace(/:focus-visible\b/g, FOCUS).replace(/:hover\b/g, HOVER);
          });
        },
      },
    ],
  },
};
