import type { BookMark } from '../reader/BookMark';
import { findMark, paintMarks } from './paintMarks';

/** Amber, for what was searched. */
const FOUND = '#ffc107';

/** Paints bookmarks, notes and found words in the chapters that are open, by their pages. */
export function keepMarks(openChapters: Map<number, Document>, pressedNote: (id: number) => void) {
  let marks: readonly BookMark[] = [];
  let found: BookMark | undefined;

  return {
    show(newMarks: readonly BookMark[]): void {
      marks = newMarks;
      paint();
    },
    /** Until the user has seen it. Without a location there is nothing to find any more. */
    showFound(location?: string): void {
      found = location ? { id: 0, location, colour: FOUND, kind: 'found' } : undefined;
      paint();
    },
    begin(chapter: Document, page: number): void {
      forgetClosed();
      paintMarks(chapter, page, listMarks());
      chapter.addEventListener('click', event => press(chapter, event), true);
    },
  };

  function listMarks(): BookMark[] {
    return found ? [...marks, found] : [...marks];
  }

  /** Else each chapter that was scrolled past would stay in memory. */
  function forgetClosed(): void {
    for (const [page, { defaultView }] of openChapters) if (!defaultView) openChapters.delete(page);
  }

  function paint(): void {
    forgetClosed();
    for (const [page, chapter] of openChapters) paintMarks(chapter, page, listMarks());
  }

  function press(chapter: Document, event: MouseEvent): void {
    if (found) {
      found = undefined;
      paint();
    }
    const mark = findMark(chapter, event.clientX, event.clientY);
    const isLink = (event.target as Element).closest('a, area') !== null;
    if (!mark || isLink) return;
    event.preventDefault();
    pressedNote(mark.id);
  }
}
