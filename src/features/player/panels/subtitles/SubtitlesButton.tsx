import { texts } from '../../../../l10n';
import { IconButton } from '../../../../ui/controls/IconButton';
import { openPanel } from '../openPanel';
import { useTracks } from '../useTracks';
import { SubtitlesPanel } from './SubtitlesPanel';

/** Without any subtitles it isn't there. */
export function SubtitlesButton() {
  const [none] = useTracks('subtitle');
  if (!none) return null;
  const areOn = !none.isChosen;
  return (
    <IconButton
      icon="subtitles"
      label={texts.subtitles}
      isOn={areOn}
      data-on={areOn ? '' : undefined}
      onClick={() => openPanel(close => <SubtitlesPanel onClose={close} />)}
    />
  );
}
