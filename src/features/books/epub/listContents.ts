import type { ContentsLine } from '../reader/OpenReader';
import type { BookChapter, ContentsEntry } from './readPackage';

/** The lines of the contents with their chapters. */
export function listContents(entries: readonly ContentsEntry[], chapters: readonly BookChapter[]): ContentsLine[] {
  const pages = new Map(chapters.map(({ url }, index) => [url, index + 1] as const).reverse()); // the first of the same
  const pageOf = ({ url, children }: ContentsEntry): number | undefined =>
    pages.get(url?.split('#')[0] ?? '') ?? children.map(pageOf).find(page => page !== undefined);

  const list = (level: readonly ContentsEntry[]): ContentsLine[] =>
    level.flatMap(entry => {
      const page = pageOf(entry);
      if (!page) return []; // it leads nowhere
      return [{ title: entry.title, place: { page, url: entry.url }, children: list(entry.children) }];
    });
  return list(entries);
}
