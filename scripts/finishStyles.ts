import type { CSSOptions } from 'vite';
import { BREAKPOINTS, type Breakpoint, fromBreakpoint, TELEVISION } from '../src/ui/breakpoints.ts';

/** On a television the focus is always seen, also where a script has given it after a press of the mouse. */
const FOCUS = ':is(:focus-visible, :where([data-device="tv"]) :focus)';

/** While keys are used, what comes to lie under the resting pointer doesn't light up beside the focus. */
const HOVER = ':hover:where(:not([data-pointer="resting"] *))';

/** In so low a window, the subtitles' panel has its halves side by side. */
const IN_HALVES = '((min-width: 50.625em) and (max-height: 37.5em))';

/** Such a rule weighs as much as before, so that those after it still win. */
function keepTo(device: string, rule: { selectors: string[] }): void {
  rule.selectors = rule.selectors.map(selector =>
    selector.startsWith(':root') ? `${selector}:where(${device})` : `:where(:root${device}) ${selector}`,
  );
}

/**
 * Lets style sheets name the breakpoints, which on a television don't depend on its resolution, "--enlarged" and
 * "--in-halves". Gives two rules to all that shows the pointer or the focus.
 */
export const finishStyles: CSSOptions = {
  postcss: {
    plugins: [
      {
        postcssPlugin: 'finish-styles',
        // By then a style sheet has in it what it composes from others.
        OnceExit(sheet) {
          sheet.walkAtRules('media', media => {
            media.params = media.params
              .replace('(--enlarged)', `(not ${fromBreakpoint('xs')})`)
              .replace('(--in-halves)', IN_HALVES);
            const [, isBelow, name] = /^(not )?\(--from-(\w+)\)$/.exec(media.params) ?? [];
            if (!name) return;
            const isForTelevision = BREAKPOINTS[name as Breakpoint] <= BREAKPOINTS[TELEVISION] !== !!isBelow;
            const onTelevision = media.clone();
            media.params = `${isBelow ?? ''}${fromBreakpoint(name as Breakpoint)}`;
            if (!isForTelevision) media.walkRules(rule => keepTo(':not([data-device="tv"])', rule));
            else {
              onTelevision.walkRules(rule => keepTo('[data-device="tv"]', rule));
              media.after(onTelevision.nodes ?? []);
            }
          });
          sheet.walkRules(rule => {
            rule.selector = rule.selector.replace(/:focus-visible\b/g, FOCUS).replace(/:hover\b/g, HOVER);
          });
        },
      },
    ],
  },
};
