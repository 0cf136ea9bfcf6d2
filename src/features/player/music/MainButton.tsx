import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { PlayPauseButton } from '../controls/PlayPauseButton';

/** Pauses the song or lets it go on. After a failure it tries again. */
export function MainButton({ className }: { className?: string }) {
  const { status } = useAtomValue(playback.stateAtom);
  if (status !== 'Error') return <PlayPauseButton className={className} isBusy={status === 'Buffering'} />;
  return <IconButton icon="refresh" label={texts.retry} className={className} data-first="" onClick={playback.retry} />;
}
