import type { CSSProperties } from 'react';
import { formatRelativeTime, texts } from '../../../l10n';
import type { BookAnnotation } from '../../../platform/BookAnnotations';
import { IconButton } from '../../../ui/controls/IconButton';
import { RowTitle } from '../../../ui/rows/RowTitle';
import styles from './AnnotationRow.module.css';
import { describeAnnotation } from './describeAnnotation';
import { BOOKMARK_COLOUR, readNoteColour } from './noteColours';

interface AnnotationRowProps {
  annotation: BookAnnotation;
  /** It stays in sight until the list is opened again. */
  isDeleted: boolean;
  onOpen(): void;
  onDelete(): Promise<void>;
}

/** A bookmark or a note, in the colour that it has in the book. */
export function AnnotationRow({ annotation, isDeleted, onOpen, onDelete }: AnnotationRowProps) {
  const { name, isQuote, note, place } = describeAnnotation(annotation);
  const colour = annotation.type === 'note' ? readNoteColour(annotation.highlightColorHex) : BOOKMARK_COLOUR;
  const time = formatRelativeTime(new Date(annotation.createdAt));
  return (
    <li className={`${styles.row} ${isDeleted ? styles.deleted : ''}`} style={{ '--colour': colour } as CSSProperties}>
      <div className={styles.words}>
        <RowTitle
          id={String(annotation.id)}
          onOpen={onOpen}
          isDisabled={isDeleted}
          className={isQuote ? styles.quote : styles.name}
        >
          {name}
        </RowTitle>
        {note && (
          <p className={styles.note} dir="auto">
            {note}
          </p>
        )}
        <p className={styles.place}>{place ? `${place} - ${time}` : time}</p>
      </div>
      <IconButton
        icon="delete"
        label={texts.delete}
        className={styles.delete}
        aria-disabled={isDeleted} // it keeps the focus
        onClick={isDeleted ? undefined : onDelete}
      />
    </li>
  );
}
