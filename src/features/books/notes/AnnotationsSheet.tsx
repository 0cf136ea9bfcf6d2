import { useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import type { BookAnnotation, BookAnnotationType } from '../../../platform/BookAnnotations';
import { ListState } from '../../../ui/cards/ListState';
import { Button } from '../../../ui/controls/Button';
import { Question } from '../../../ui/controls/Question';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import type { OpenReader } from '../reader/OpenReader';
import { AnnotationRow } from './AnnotationRow';
import { addBookmark } from './addBookmark';
import { annotationsOf, clearAnnotations, deleteAnnotation } from './annotationsOf';
import { comparePlaces } from './comparePlaces';
import { isInWords } from './describeAnnotation';

interface AnnotationsSheetProps {
  reader: OpenReader;
  type: BookAnnotationType;
  onClose(): void;
}

/** All bookmarks in the book, or all notes. */
export function AnnotationsSheet({ reader, type, onClose }: AnnotationsSheetProps) {
  const annotations = annotationsOf(reader.bookId);
  const { value = [], status } = useLoaded(annotations);
  const [deleted, setDeleted] = useState<readonly BookAnnotation[]>([]);
  const [isClearing, setClearing] = useState(false);
  const isNotes = type === 'note';
  const kept = value.filter(each => each.type === type);
  const others = kept.filter(({ id }) => !deleted.some(gone => gone.id === id));
  const shown = [...others, ...deleted].sort(comparePlaces);

  const remove = async (annotation: BookAnnotation) => {
    setDeleted(before => [...before, annotation]);
    if (await succeeds(deleteAnnotation(annotation))) return;
    setDeleted(before => before.filter(other => other !== annotation));
  };
  const open = (annotation: BookAnnotation) => {
    const location = isInWords(annotation) ? annotation.datasourceReference : undefined;
    reader.goTo({ page: annotation.pageNumber, location });
  };
  const buttons = (close: () => void) => (
    <>
      {others.length > 0 && (
        <Button kind="text" isDanger onClick={() => setClearing(true)}>
          {texts.clear}
        </Button>
      )}
      {!reader.readChapter && (
        <Button kind="tonal" onClick={() => addBookmark(reader).then(close)}>
          {texts.add}
        </Button>
      )}
      {isClearing && (
        <Question
          title={texts.clear}
          message={isNotes ? texts.clearNotesQuestion : texts.clearBookmarksQuestion}
          confirmText={texts.delete}
          isDestructive
          onAnswer={async isSure => {
            if (isSure && (await succeeds(clearAnnotations(reader.bookId, type)))) close();
          }}
          onClose={() => setClearing(false)}
        />
      )}
    </>
  );
  return (
    <SidePanel
      title={isNotes ? texts.notes : texts.bookmarks}
      onClose={onClose}
      footer={others.length > 0 || !reader.readChapter ? buttons : undefined}
    >
      {close => {
        if (status === 'failed' && !value.length)
          return <ListState look="failed" title={texts.couldNotLoadNotes} onRetry={annotations.reload} />;
        if (shown.length === 0)
          return (
            <ListState
              look="empty"
              icon={isNotes ? 'sticky_note_2' : 'bookmark'}
              title={isNotes ? texts.noNotesYet : texts.noBookmarksYet}
              text={reader.readChapter && texts.selectWordsToAdd}
            />
          );
        return (
          <ul>
            {shown.map(annotation => (
              <AnnotationRow
                key={annotation.id}
                annotation={annotation}
                isDeleted={deleted.includes(annotation)}
                onOpen={() => {
                  open(annotation);
                  close();
                }}
                onDelete={() => remove(annotation)}
              />
            ))}
          </ul>
        );
      }}
    </SidePanel>
  );
}

/** Else the user is told. */
const succeeds = (deletion: Promise<void>) =>
  deletion.then(
    () => true,
    error => {
      appLogger.error('Bookmarks or notes could not be deleted', error);
      void showErrorAlert(texts.couldNotDelete);
      return false;
    },
  );
