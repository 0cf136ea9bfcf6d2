/** Italic, bold, underlined. */
type Style = 'i' | 'b' | 'u';

interface StyledText {
  text: string;
  styles: readonly Style[];
}

/** More is made to hold up the window, as thousands of brackets do that none closes. */
const LONGEST = 20_000;

/** Reads subtitles as the player writes them: "He said {\i1}no{\i0}.\NTwice." Colours and places are left out. */
export function readStyledText(lines: string): StyledText[] {
  const styles = new Set<Style>();
  return lines
    .slice(0, LONGEST)
    .split(/\{([^}]*)\}/)
    .flatMap((part, index) => {
      const isText = index % 2 === 0;
      if (isText) return part ? [{ text: part.replace(/\\N/g, '\n').replace(/\\h/g, ' '), styles: [...styles] }] : [];
      for (const [, style, degree] of part.matchAll(/\\([ibu])(\d*)(?=\\|$)/g)) {
        if (Number(degree) > 0) styles.add(style as Style);
        else styles.delete(style as Style);
      }
      return [];
    });
}
