import { texts } from '../../../l10n';
import type { ContentsLine } from '../reader/OpenReader';

/** By the contents, which may not know every chapter. */
export function nameChapter(contents: readonly ContentsLine[], page: number): string {
  return findTitle(contents, page) || texts.pageOfBook(page);
}

function findTitle(lines: readonly ContentsLine[], page: number): string | undefined {
  for (const { title, place, children } of lines) {
    const found = place.page === page ? title : findTitle(children, page);
    if (found) return found;
  }
  return undefined;
}
