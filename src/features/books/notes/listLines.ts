import type { ContentsLine } from '../reader/OpenReader';

/** The keys of the lines whose own lines can be seen. */
export type Folds = ReadonlySet<string>;

interface ShownLine {
  readonly line: ContentsLine;
  /** Its place among the others of its kind, behind that of the line above. */
  readonly key: string;
  readonly depth: number;
}

/** What can be seen of the contents, from top to bottom. */
export const listLines = (lines: readonly ContentsLine[], unfolded: Folds, above = '', depth = 0): ShownLine[] =>
  lines.flatMap((line, index) => {
    const key = `${above}${index}.`;
    const below = unfolded.has(key) ? listLines(line.children, unfolded, key, depth + 1) : [];
    return [{ line, key, depth }, ...below];
  });

/** What leads down to the page. */
export function unfoldAround(lines: readonly ContentsLine[], page: number, above = ''): Set<string> {
  const keys = lines.flatMap(({ place, lastPage, children }, index) => {
    const key = `${above}${index}.`;
    const isAround = children.length > 0 && place.page <= page && page <= lastPage;
    return isAround ? [key, ...unfoldAround(children, page, key)] : [];
  });
  return new Set(keys);
}
