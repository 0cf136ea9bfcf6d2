import { useId } from 'react';
import { texts } from '../../l10n';
import { Icon } from '../Icon';
import styles from './Alert.module.css';
import { Button } from './Button';
import { Modal } from './Modal';

export interface AlertProps {
  kind: 'error' | 'success';
  title: string;
  message: string;
  onClose(): void;
}

export function Alert({ kind, title, message, onClose }: AlertProps) {
  const id = useId();
  return (
    <Modal
      label={title}
      describedBy={id}
      placement="middle"
      isDismissible={false}
      className={styles.alert}
      onClose={onClose}
    >
      {close => (
        <>
          <Icon name={kind === 'error' ? 'error' : 'check_circle'} className={`${styles.icon} ${styles[kind]}`} />
          <h2 className={styles.title}>{title}</h2>
          <p id={id} className={styles.message}>
            {message}
          </p>
          <Button kind="filled" className={styles.button} data-first onClick={close}>
            {texts.okay}
          </Button>
        </>
      )}
    </Modal>
  );
}
