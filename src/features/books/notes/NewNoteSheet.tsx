import { useId, useRef, useState } from 'react';
import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { Answers } from '../../../ui/controls/Answers';
import { SidePanel } from '../../../ui/controls/SidePanel';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import { TextField } from '../../../ui/controls/TextField';
import { nameChapter } from '../contents/nameChapter';
import { isLongEnough } from '../isLongEnough';
import type { OpenReader, SelectedWords } from '../reader/OpenReader';
import { addAnnotation } from './annotationsOf';
import { ColourPicker } from './ColourPicker';
import styles from './NewNoteSheet.module.css';
import { NOTE_COLOURS, type NoteColour } from './noteColours';
import { Quote } from './Quote';
import { writeQuote } from './quoteMarkup';

interface NewNoteSheetProps {
  reader: OpenReader;
  selection: SelectedWords;
  onClose(): void;
}

/** For what the user thinks about the selected words. */
export function NewNoteSheet({ reader, selection, onClose }: NewNoteSheetProps) {
  const formId = useId();
  const field = useRef<HTMLInputElement>(null);
  const [note, setNote] = useState('');
  const [isTooShort, setTooShort] = useState(false);
  const [colour, setColour] = useState<NoteColour>('yellow');

  const save = async (close: () => void) => {
    const content = note.trim();
    if (!isLongEnough(content)) {
      setTooShort(true);
      return field.current!.focus();
    }
    try {
      await addAnnotation(reader.bookId, {
        type: 'note',
        datasourceReference: selection.location,
        title: nameChapter(reader.contents, selection.page),
        content,
        htmlContent: writeQuote(selection.text),
        highlightColorHex: NOTE_COLOURS[colour],
        pageNumber: selection.page,
      });
      reader.clearSelection();
      close();
    } catch (error) {
      appLogger.error('A note could not be kept', error);
      void showErrorAlert(texts.couldNotSaveNote);
    }
  };
  return (
    <SidePanel
      title={texts.addNote}
      onClose={onClose}
      footer={close => (
        <Answers onCancel={close} type="submit" form={formId} onClick={() => save(close)}>
          {texts.save}
        </Answers>
      )}
    >
      <form id={formId} className={styles.form} noValidate onSubmit={event => event.preventDefault()}>
        <Quote words={selection.text} colour={NOTE_COLOURS[colour]} />
        <TextField
          ref={field}
          isLong
          label={texts.note}
          placeholder={texts.enterNote}
          value={note}
          error={isTooShort ? texts.noteTooShort : undefined}
          onChange={event => {
            setNote(event.target.value);
            setTooShort(false);
          }}
        />
        <ColourPicker colour={colour} onPick={setColour} />
      </form>
    </SidePanel>
  );
}
