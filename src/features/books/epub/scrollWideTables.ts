/** Marks a table that is wider than its page. */
export const WIDE = 'data-wide';

/** Else its last columns could not be read. */
export function scrollWideTables(chapter: Document): void {
  const { ResizeObserver } = chapter.defaultView as typeof window; // ends with the frame
  const sizes = new ResizeObserver(tables => {
    for (const { target } of tables)
      target.toggleAttribute(WIDE, target.scrollWidth > target.parentElement!.clientWidth);
  });
  for (const table of chapter.querySelectorAll('table')) sizes.observe(table);
}
