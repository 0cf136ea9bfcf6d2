import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import styles from './modeButton.module.css';

export function ShuffleButton({ className = '' }: { className?: string }) {
  const { isShuffling } = useAtomValue(playback.stateAtom);
  return (
    <IconButton
      icon="shuffle"
      label={texts.shuffle}
      aria-pressed={isShuffling}
      className={`${styles.mode} ${className}`}
      onClick={playback.toggleShuffle}
    />
  );
}
