import { LoadingDialog, type LoadingDialogProps } from './LoadingDialog';
import { openOverlay } from './openOverlay';

/**
 * Asks the user to wait for a short piece of work. Its result, or its failure, comes when the dialog is gone. Work that
 * can be given up listens to the signal, which tells that the user has closed the dialog.
 */
export async function runWithLoadingDialog<Result>(
  work: (closed: AbortSignal) => Promise<Result>,
  dialog: LoadingDialogProps = {},
): Promise<Result> {
  const closing = new AbortController();
  const close = () => {
    remove();
    closing.abort();
  };
  const remove = openOverlay(() => <LoadingDialog {...dialog} onClose={close} />);
  try {
    return await work(closing.signal);
  } finally {
    remove();
  }
}
