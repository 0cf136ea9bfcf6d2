import { texts } from '../../l10n';
import styles from './LoadingDialog.module.css';
import { Modal } from './Modal';
import { Spinner } from './Spinner';

export interface LoadingDialogProps {
  message?: string;
  /** Whether a press beside it closes it, while the work goes on. */
  isDismissible?: boolean;
}

export function LoadingDialog({
  message = texts.busy,
  isDismissible = false,
  onClose,
}: LoadingDialogProps & { onClose(): void }) {
  return (
    <Modal label={message} placement="middle" isDismissible={isDismissible} className={styles.dialog} onClose={onClose}>
      <div className={styles.line}>
        <Spinner />
        {message}
      </div>
    </Modal>
  );
}
