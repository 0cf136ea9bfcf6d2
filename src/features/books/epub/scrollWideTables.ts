/** Marks a table that would run out of the window. */
export const WIDE = 'data-wide';

/** Else its last columns could not be read. */
export function scrollWideTables(chapter: Document): void {
  const { ResizeObserver } = chapter.defaultView as typeof window; // ends with the frame
  const sizes = new ResizeObserver(tables => {
    for (const { target } of tables) {
      const upToEdge = (target.parentElement!.clientWidth + chapter.documentElement.clientWidth) / 2;
      target.toggleAttribute(WIDE, target.scrollWidth > upToEdge);
    }
  });
  for (const table of chapter.querySelectorAll('table')) sizes.observe(table);
}
