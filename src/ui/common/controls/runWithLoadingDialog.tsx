import { LoadingDialog, type LoadingDialogProps } from './LoadingDialog';
import { openOverlay } from './openOverlay';

/** Asks the user to wait for a short piece of work. Its result, or its failure, comes when the dialog is gone. */
export async function runWithLoadingDialog<Result>(
  work: () => Promise<Result>,
  dialog: LoadingDialogProps = {},
): Promise<Result> {
  const remove = openOverlay(<LoadingDialog {...dialog} onClose={() => remove()} />);
  try {
    return await work();
  } finally {
    remove();
  }
}
