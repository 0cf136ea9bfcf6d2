import { texts } from '../../l10n';
import { Modal } from '../../ui/controls/Modal';
import { DrawerLinks, type DrawerProps } from './DrawerLinks';

/** The drawer of a phone, which comes when it is called and goes with the choice. */
export function SlideOutDrawer({ onClose, ...props }: DrawerProps & { onClose(): void }) {
  return (
    <Modal label={texts.menu} placement="drawer" shade="slight" onClose={onClose}>
      {close => <DrawerLinks {...props} form="slideOut" onChoose={close} />}
    </Modal>
  );
}
