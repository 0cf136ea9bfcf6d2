import { texts } from '../../l10n';
import { Alert, type AlertProps } from './Alert';
import { openOverlay } from './openOverlay';

/** Tells how something ended that the user must know of. Ends when it is closed. */
export function showAlert(message: string, { kind, title }: Pick<AlertProps, 'kind' | 'title'>): Promise<void> {
  return new Promise(resolve => {
    const end = () => {
      remove();
      resolve();
    };
    const remove = openOverlay(<Alert kind={kind} title={title} message={message} onClose={end} />);
  });
}

export const showErrorAlert = (message: string) => showAlert(message, { kind: 'error', title: texts.error });
