import type { GeneralCommand } from '../../api/jellyfin/models';
import { showMessage } from '../../ui/controls/showMessage';

/** What somebody tells the user from another app, such as "The server restarts at nine". */
export function showSentMessage(values: GeneralCommand['arguments']): void {
  const [title, text] = [values?.Header ?? '', values?.Text ?? ''].map(words => words.trim());
  const shownForMs = Number(values?.TimeoutMs);
  if (title || text)
    showMessage(text!, { title, ...(Number.isInteger(shownForMs) && shownForMs > 0 && { shownForMs }) });
}
