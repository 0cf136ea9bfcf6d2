import { useMemo } from 'react';
import { useLoaded } from '../../../core/LoadedValue';
import type { BookMark } from '../reader/BookMark';
import { annotationsOf } from './annotationsOf';
import { BOOKMARK_COLOUR, readNoteColour } from './noteColours';

/** The bookmarks and notes that are painted in the book. */
export function useMarks(bookId: string): readonly BookMark[] {
  const { value: annotations } = useLoaded(annotationsOf(bookId));
  return useMemo(
    () =>
      (annotations ?? []).map(({ id, type, datasourceReference: location, highlightColorHex }) => {
        const isNote = type === 'note';
        return { id, location, isNote, colour: isNote ? readNoteColour(highlightColorHex) : BOOKMARK_COLOUR };
      }),
    [annotations],
  );
}
