import { Modal, type ModalProps } from './Modal';

/** More room than a dialog: rises from the lower edge of a phone, and else comes in from the side. */
export function Sheet(props: Omit<ModalProps, 'placement' | 'shade'>) {
  return <Modal {...props} placement="sheet" />;
}
