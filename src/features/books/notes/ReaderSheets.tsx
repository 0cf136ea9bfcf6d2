import { useAtom } from 'jotai';
import { useEffect } from 'react';
import type { OpenReader } from '../reader/OpenReader';
import { readerSheetAtom } from '../reader/readerSheetAtom';
import { SearchSheet } from '../search/SearchSheet';
import { AnnotationSheet } from './AnnotationSheet';
import { AnnotationsSheet } from './AnnotationsSheet';
import { ContentsSheet } from './ContentsSheet';
import { NewNoteSheet } from './NewNoteSheet';

/** What lies over the book: its contents, what the user has marked in it, and what was found. */
export function ReaderSheets({ reader }: { reader: OpenReader }) {
  const [sheet, openSheet] = useAtom(readerSheetAtom);
  useEffect(() => () => openSheet(undefined), [openSheet]); // it ends with the book
  const onClose = () => openSheet(now => (now?.kind === sheet?.kind ? undefined : now)); // another one may have followed

  switch (sheet?.kind) {
    case 'contents':
      return <ContentsSheet reader={reader} onClose={onClose} />;
    case 'bookmarks':
      return <AnnotationsSheet key="bookmarks" type="bookmark" reader={reader} onClose={onClose} />;
    case 'notes':
      return <AnnotationsSheet key="notes" type="note" reader={reader} onClose={onClose} />;
    case 'annotation':
      return <AnnotationSheet bookId={reader.bookId} id={sheet.id} onClose={onClose} />;
    case 'newNote':
      return <NewNoteSheet reader={reader} selection={sheet.selection} onClose={onClose} />;
    case 'search':
      return <SearchSheet reader={reader} words={sheet.words} onClose={onClose} />;
    default:
      return null;
  }
}
