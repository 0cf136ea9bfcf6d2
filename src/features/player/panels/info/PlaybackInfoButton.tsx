import { texts } from '../../../../l10n';
import { IconButton } from '../../../../ui/controls/IconButton';
import { openPanel } from '../openPanel';
import { PlaybackInfoPanel } from './PlaybackInfoPanel';

export const PlaybackInfoButton = () => (
  <IconButton
    icon="info"
    label={texts.playbackInfo}
    onClick={() => openPanel(close => <PlaybackInfoPanel onClose={close} />)}
  />
);
