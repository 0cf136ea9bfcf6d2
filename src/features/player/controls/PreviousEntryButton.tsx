import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { tellEntry } from './tellEntry';

export function PreviousEntryButton({ className }: { className?: string }) {
  const { currentItemIndex } = useAtomValue(playback.stateAtom);
  return (
    <IconButton
      icon="skip_previous"
      label={texts.previous}
      className={className}
      disabled={!currentItemIndex}
      onClick={() => void playback.previous().then(tellEntry)}
    />
  );
}
