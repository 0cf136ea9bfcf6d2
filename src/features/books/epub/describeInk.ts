/** The colours of a paper and of what stands on it. */
export interface Ink {
  paper: string;
  ink: string;
  found: string;
  isDark: boolean;
  /** The book keeps the colours that it comes with. */
  isOriginal: boolean;
}

/** Read from where the pages lie. */
export function readInk(element: HTMLElement, isOriginal: boolean): Ink {
  const style = getComputedStyle(element);
  const read = (name: string) => style.getPropertyValue(name).trim();
  const isDark = style.colorScheme === 'dark';
  return { paper: read('--paper'), ink: read('--ink'), found: read('--found'), isDark, isOriginal };
}

export const describeInk = ({ ink, found, isDark, isOriginal }: Ink): string => `
html {
  color-scheme: ${isDark ? 'dark' : 'light'} !important; /* as around the frame, else the browser fills it */
  color: ${ink};
}
::selection { background: ${found}; }
${isOriginal ? '' : describeOwnColours(ink, isDark)}
`;

/** Words in the book's own colours might vanish. Pictures were made for white paper, and may be drawn in black. */
const describeOwnColours = (ink: string, isDark: boolean) => `
html, body, body :not(img, svg, svg *, video) {
  background: none !important;
  border-color: currentColor !important;
  color: ${ink} !important;
  text-shadow: none !important;
}
/* Some books frame their page by a broad border in the colour of the ground. */
html, body { border-color: transparent !important; }
/* Many books tell their links by a colour alone. Headings and contents are calmer without lines. */
a:any-link:not(:has(img, svg), :is(h1, h2, h3, h4, h5, h6, nav, [class^='toc'], [class*=' toc']) *) {
  text-decoration: underline !important;
}
${isDark ? `img, svg { background: ${ink} !important; filter: brightness(0.85); }` : ''}
`;
