import type { ContentsLine } from '../reader/OpenReader';
import type { BookChapter, ContentsEntry } from './readPackage';

/** The lines of the contents with their chapters. Each goes on until the next one of its kind begins. */
export function listContents(entries: readonly ContentsEntry[], chapters: readonly BookChapter[]): ContentsLine[] {
  const pages = new Map(chapters.map(({ url }, index) => [url, index + 1] as const).reverse()); // the first of the same
  const pageOf = ({ url, children }: ContentsEntry): number | undefined =>
    pages.get(url?.split('#')[0] ?? '') ?? children.map(pageOf).find(page => page !== undefined);

  const list = (level: readonly ContentsEntry[], end: number): ContentsLine[] => {
    const known = level.flatMap(entry => {
      const page = pageOf(entry);
      return page ? [{ ...entry, page }] : []; // others lead nowhere
    });
    return known.map(({ title, url, page, children }, index) => {
      const next = known[index + 1]?.page ?? end + 1;
      const lastPage = Math.max(page, next - 1);
      return { title, place: { page, url }, lastPage, children: list(children, lastPage) };
    });
  };
  return list(entries, chapters.length);
}
