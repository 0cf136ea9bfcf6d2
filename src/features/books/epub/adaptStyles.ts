/** The height of the user's window, by hundredths. */
export const WINDOW_HEIGHT = '--window-height';
/** What the user has made of the usual size of words. */
export const TEXT_SCALE = '--text-scale';
/** How lines end that a book wants even. */
export const EVEN_LINES = '--even-lines';

/**
 * A chapter's frame is as high as its content. What is as high as the frame ("100vh") would make both grow without end,
 * so it becomes as high as the window that the user sees. Words of a fixed size follow the user's wish too, and where a
 * book asks for any serif it gets the one that is made for reading. Tells whether the book says how its text is set.
 */
export function adaptStyles(chapter: Document): boolean {
  const { origin } = chapter.location;
  const sheets = [...chapter.styleSheets].filter(({ href }) => !href || new URL(href).origin === origin);
  const rules = sheets.flatMap(listStyles);
  const ofElements = [...chapter.querySelectorAll<HTMLElement>('[style]')].map(({ style }) => style);
  for (const style of [...rules, ...ofElements]) {
    const adapted = style.cssText
      .replace(/(?<![\d.])([\d.]+)([sld]?vh|vmax)\b/g, `calc($1 * var(${WINDOW_HEIGHT}))`)
      .replace(/\b(?:font|font-size|line-height): [^;]+/g, sizes =>
        sizes.replace(/(?<![\d.])[\d.]+(?:px|pt|pc|cm|mm|in)\b/g, `calc($& * var(${TEXT_SCALE}))`),
      )
      .replace(/\btext-align: justify\b/g, `text-align: var(${EVEN_LINES})`)
      .replace(/\bfont(?:-family)?: [^;]+/g, fonts => fonts.replace(/(^|[\s,])serif\b/g, '$1Literata, serif'));
    if (adapted !== style.cssText) style.cssText = adapted;
  }
  return rules.some(({ cssText }) => /\b(margin|text-indent|text-align|font)/.test(cssText));
}

const listStyles = ({ cssRules }: { cssRules: CSSRuleList }): CSSStyleDeclaration[] =>
  [...cssRules].flatMap(rule => [
    ...('style' in rule ? [rule.style as CSSStyleDeclaration] : []),
    ...('cssRules' in rule ? listStyles(rule as CSSGroupingRule) : []),
  ]);
