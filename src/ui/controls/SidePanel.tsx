import { Modal, type ModalProps } from './Modal';

/** Slides in from the side over something that goes on, such as a film. */
export function SidePanel(props: Omit<ModalProps, 'placement' | 'shade'>) {
  return <Modal {...props} placement="panel" shade="clear" />;
}
