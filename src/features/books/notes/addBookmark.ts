import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import { showMessage } from '../../../ui/controls/showMessage';
import { nameChapter } from '../contents/nameChapter';
import type { OpenReader } from '../reader/OpenReader';
import { addAnnotation, annotationsOf, type Marked } from './annotationsOf';

/** At the selected words, or at the page where there are no words to select. */
export async function addBookmark(reader: OpenReader): Promise<void> {
  try {
    const bookmark = describeBookmark(reader);
    if (!isThere(reader.bookId, bookmark)) await addAnnotation(reader.bookId, bookmark);
    reader.clearSelection();
    showMessage(texts.bookmarkAdded, { kind: 'success' });
  } catch (error) {
    appLogger.error('A bookmark could not be kept', error);
    void showErrorAlert(texts.couldNotAddBookmark);
  }
}

const isThere = (bookId: string, { type, datasourceReference }: Marked): boolean =>
  (annotationsOf(bookId).getState().value ?? []).some(
    known => known.type === type && known.datasourceReference === datasourceReference,
  );

function describeBookmark({ selection, page, contents }: OpenReader): Marked {
  if (!selection) {
    const name = `Page ${page}`; // in every language: it is found again by its number
    return { type: 'bookmark', datasourceReference: name, title: name, content: name, pageNumber: page };
  }
  return {
    type: 'bookmark',
    datasourceReference: selection.location,
    title: nameChapter(contents, selection.page),
    content: selection.text,
    pageNumber: selection.page,
  };
}
