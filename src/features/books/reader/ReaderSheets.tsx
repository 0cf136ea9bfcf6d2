import { useAtom } from 'jotai';
import { useEffect, useState } from 'react';
import { ContentsSheet } from '../contents/ContentsSheet';
import { AnnotationSheet, AnnotationsSheet, NewNoteSheet } from '../notes';
import { SearchSheet } from '../search/SearchSheet';
import type { OpenReader } from './OpenReader';
import type { ReaderSheet } from './ReaderSheet';
import { readerSheetAtom } from './readerSheetAtom';

/** What lies over the book: its contents, what the user has marked in it, and what was found. */
export function ReaderSheets({ reader }: { reader: OpenReader }) {
  const [sheet, openSheet] = useAtom(readerSheetAtom);
  useEffect(() => () => openSheet(undefined), [openSheet]); // it ends with the book
  const [latest, setLatest] = useState({ sheet, count: 0 });
  if (latest.sheet !== sheet) setLatest({ sheet, count: latest.count + 1 });
  if (!sheet) return null;
  // Another one may have followed while it left, also of its kind.
  const onClose = () => openSheet(now => (now === sheet ? undefined : now));
  return <Sheet key={latest.count} sheet={sheet} reader={reader} onClose={onClose} />;
}

interface SheetProps {
  sheet: ReaderSheet;
  reader: OpenReader;
  onClose(): void;
}

function Sheet({ sheet, reader, onClose }: SheetProps) {
  switch (sheet.kind) {
    case 'contents':
      return <ContentsSheet reader={reader} onClose={onClose} />;
    case 'bookmarks':
      return <AnnotationsSheet type="bookmark" reader={reader} onClose={onClose} />;
    case 'notes':
      return <AnnotationsSheet type="note" reader={reader} onClose={onClose} />;
    case 'annotation':
      return <AnnotationSheet bookId={reader.bookId} id={sheet.id} onClose={onClose} />;
    case 'newNote':
      return <NewNoteSheet reader={reader} selection={sheet.selection} onClose={onClose} />;
    case 'search':
      return <SearchSheet reader={reader} words={sheet.words} onClose={onClose} />;
  }
}
