import { useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { formatRelativeTime, texts } from '../../../l10n';
import { Answers } from '../../../ui/controls/Answers';
import { Modal } from '../../../ui/controls/Modal';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import styles from './AnnotationSheet.module.css';
import { annotationsOf, deleteAnnotation } from './annotationsOf';
import { readNoteColour } from './noteColours';
import { Quote } from './Quote';
import { readQuote } from './quoteMarkup';

interface AnnotationSheetProps {
  bookId: string;
  id: number;
  onClose(): void;
}

/** The note that was tapped in the book. */
export function AnnotationSheet({ bookId, id, onClose }: AnnotationSheetProps) {
  const [annotation] = useState(() =>
    annotationsOf(bookId)
      .getState()
      .value?.find(each => each.id === id),
  );
  if (!annotation) return null;
  const remove = async (close: () => void) => {
    try {
      await deleteAnnotation(annotation);
      close();
    } catch (error) {
      appLogger.error('A note could not be deleted', error);
      void showErrorAlert(texts.couldNotDelete);
    }
  };
  return (
    <Modal
      title={annotation.title}
      subtitle={formatRelativeTime(new Date(annotation.createdAt))}
      onClose={onClose}
      footer={close => (
        <Answers cancelText={texts.close} onCancel={close} isDanger onClick={() => remove(close)}>
          {texts.delete}
        </Answers>
      )}
    >
      <div className={styles.note}>
        <Quote words={readQuote(annotation.htmlContent)} colour={readNoteColour(annotation.highlightColorHex)} />
        <p dir="auto">{annotation.content}</p>
      </div>
    </Modal>
  );
}
