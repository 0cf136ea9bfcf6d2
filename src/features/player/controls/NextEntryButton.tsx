import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { nextIndexOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { tellEntry } from './tellEntry';

export function NextEntryButton({ className }: { className?: string }) {
  const isLast = nextIndexOf(useAtomValue(playback.stateAtom)) === undefined;
  return (
    <IconButton
      icon="skip_next"
      label={texts.following}
      className={className}
      disabled={isLast}
      onClick={() => void playback.next().then(tellEntry)} // not busy meanwhile: each press counts
    />
  );
}
