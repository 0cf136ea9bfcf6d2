import type { ContentsLine, OpenReader } from '../reader/OpenReader';

/** The keys of the lines whose own lines can be seen. */
export type Folds = Pick<ReadonlySet<string>, 'has'>;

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

/** The keys that lead down to the line that one reads below: the last one that begins above. */
export function findCurrent({ contents, page, isAhead }: Pick<OpenReader, 'contents' | 'page' | 'isAhead'>): string[] {
  const lines = listLines(contents, { has: () => true });
  const pages = lines.map(({ line }) => line.place.page).filter(start => start <= page);
  const latest = pages.reduce((one, other) => Math.max(one, other), 0);
  const there = lines.filter(({ line }) => line.place.page === latest);
  const next = there.findIndex(({ line }, index) => index > 0 && isAhead?.(line.place));
  const current = there.at(next < 0 ? -1 : next - 1);
  return lines.filter(({ key }) => current?.key.startsWith(key)).map(({ key }) => key);
}
