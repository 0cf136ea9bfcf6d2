/** What a list scrolls in: the page, or the panel that it fills. */
export const scrollerOf = (list: HTMLElement): HTMLElement => list.closest<HTMLElement>('[data-scroller], dialog')!;
