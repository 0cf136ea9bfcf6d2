import { texts } from '../../../l10n';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { Slider } from '../../../ui/controls/Slider';
import styles from './VolumeControl.module.css';

const WHEEL_STEP = 5;

/** Devices that people hold, and televisions, have keys of their own for it. */
export function VolumeControl({ currentVolume, isMuted }: Pick<PlaybackState, 'currentVolume' | 'isMuted'>) {
  const shown = isMuted ? 0 : currentVolume;
  return (
    <div
      className={styles.volume}
      onWheel={({ deltaY }) => void playback.setVolume(shown - Math.sign(deltaY) * WHEEL_STEP)}
    >
      <IconButton
        icon={shown === 0 ? 'volume_off' : 'volume_up'}
        label={texts.volume}
        aria-pressed={shown > 0}
        onClick={() => (currentVolume === 0 ? playback.setVolume(100) : playback.toggleMute())}
      />
      <Slider
        isOnArt
        label={texts.volume}
        className={styles.level}
        value={shown}
        data-skip=""
        onChange={event => playback.setVolume(event.target.valueAsNumber)}
      />
    </div>
  );
}
