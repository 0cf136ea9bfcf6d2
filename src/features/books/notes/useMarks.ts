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
      (annotations ?? []).map(({ id, type, datasourceReference, highlightColorHex }) => ({
        id,
        kind: type,
        location: datasourceReference,
        colour: type === 'note' ? readNoteColour(highlightColorHex) : BOOKMARK_COLOUR,
      })),
    [annotations],
  );
}
