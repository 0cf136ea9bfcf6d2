import { type ReactNode, useId } from 'react';
import { texts } from '../../l10n';
import { Answers } from './Answers';
import { DialogImage } from './DialogImage';
import { Modal, type ModalProps } from './Modal';
import styles from './Question.module.css';

export interface QuestionProps extends Pick<ModalProps, 'shade' | 'isDismissible'> {
  title?: string;
  message: ReactNode;
  confirmText?: string;
  cancelText?: string;
  /** Something is lost for good: red marks the button that does it, and the other one has the focus. */
  isDestructive?: boolean;
  /** False where there is nothing to decide. */
  canCancel?: boolean;
  /** Address of a picture above the title. */
  image?: string;
}

interface Outcome {
  onAnswer(isConfirmed: boolean): void;
  onClose(): void;
}

export function Question({
  title = texts.confirm,
  message,
  confirmText = texts.continue,
  cancelText = texts.cancel,
  isDestructive = false,
  canCancel = true,
  image,
  onAnswer,
  onClose,
  ...modal
}: QuestionProps & Outcome) {
  const id = useId();
  const answer = (close: () => void, isConfirmed: boolean) => () => {
    close();
    onAnswer(isConfirmed);
  };
  return (
    <Modal
      {...modal}
      title={title}
      describedBy={id}
      onClose={onClose}
      image={image && <DialogImage address={image} />}
      footer={close => (
        <Answers
          cancelText={cancelText}
          onCancel={canCancel ? answer(close, false) : undefined}
          isDanger={isDestructive}
          data-first={!isDestructive || undefined}
          onClick={answer(close, true)}
        >
          {confirmText}
        </Answers>
      )}
    >
      <div id={id} className={styles.message}>
        {message}
      </div>
    </Modal>
  );
}
