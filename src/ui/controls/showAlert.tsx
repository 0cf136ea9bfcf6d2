import { texts } from '../../l10n';
import { Alert, type AlertProps } from './Alert';
import { waitForAnswer } from './waitForAnswer';

/** Tells how something ended that the user must know of. Ends when it is closed. */
export const showAlert = (message: string, { kind, title }: Pick<AlertProps, 'kind' | 'title'>): Promise<void> =>
  waitForAnswer<void>((_, close) => <Alert kind={kind} title={title} message={message} onClose={close} />);

export const showErrorAlert = (message: string) => showAlert(message, { kind: 'error', title: texts.errorTitle });
