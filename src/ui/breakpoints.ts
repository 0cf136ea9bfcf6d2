/**
 * From which width of the window each layout holds. Style sheets write "@media (--from-md)". No phone is narrower than the
 * first one: its user has enlarged all text.
 */
export const BREAKPOINTS = { xs: 240, sm: 576, md: 768, lg: 992, xl: 1200, xxl: 1400 };

export type Breakpoint = keyof typeof BREAKPOINTS;

/** A television has 1280 pixels of its own, at any resolution. */
export const TELEVISION = 'xl' satisfies Breakpoint;

/** Whoever has enlarged all text has less room, and so gets the layout of a smaller window. */
export const fromBreakpoint = (name: Breakpoint) => `(min-width: ${BREAKPOINTS[name] / 16}em)`;
