import { texts } from '../../../../l10n';
import { IconButton } from '../../../../ui/controls/IconButton';
import { openPanel } from '../openPanel';
import { QueuePanel } from './QueuePanel';

export const QueueButton = () => (
  <IconButton
    icon="queue_music"
    label={texts.queue}
    onClick={() => openPanel(close => <QueuePanel onClose={close} />)}
  />
);
