import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';

interface PlayPauseButtonProps {
  className?: string;
  isBusy?: boolean;
}

/** The first place in every player. */
export function PlayPauseButton(props: PlayPauseButtonProps) {
  const { isPaused } = useAtomValue(playback.stateAtom);
  return (
    <IconButton
      icon={isPaused ? 'play_arrow' : 'pause'}
      label={isPaused ? texts.play : texts.pause}
      isOn
      data-main=""
      data-first=""
      onClick={playback.togglePause}
      {...props}
    />
  );
}
