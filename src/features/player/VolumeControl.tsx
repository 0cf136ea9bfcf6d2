import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import type { PlaybackState } from './PlaybackState';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';

export function VolumeControl({ currentVolume, isMuted }: Pick<PlaybackState, 'currentVolume' | 'isMuted'>) {
  const isSilent = isMuted || currentVolume === 0;
  return (
    <div className={styles.volume}>
      <IconButton
        icon="volume_up"
        label={texts.volume}
        isOn={!isSilent}
        onClick={() => (currentVolume === 0 ? playback.setVolume(100) : playback.toggleMute())}
      />
      <input
        type="range"
        aria-label={texts.volume}
        min={0}
        max={100}
        value={isMuted ? 0 : currentVolume}
        data-skip=""
        tabIndex={-1}
        onChange={event => playback.setVolume(event.target.valueAsNumber)}
      />
    </div>
  );
}
