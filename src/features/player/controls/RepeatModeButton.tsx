import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { REPEAT_MODES } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import styles from './modeButton.module.css';

const PRESSED = { RepeatNone: false, RepeatOne: 'mixed', RepeatAll: true } as const;

/** Each press leads to the next mode: not at all, the one entry, the whole queue. */
export function RepeatModeButton({ className = '' }: { className?: string }) {
  const { repeatMode } = useAtomValue(playback.stateAtom);
  const following = REPEAT_MODES[(REPEAT_MODES.indexOf(repeatMode) + 1) % REPEAT_MODES.length]!;
  return (
    <IconButton
      icon="repeat"
      label={texts.repeat}
      aria-pressed={PRESSED[repeatMode]}
      className={`${styles.mode} ${className}`}
      onClick={() => playback.setRepeatMode(following)}
    />
  );
}
