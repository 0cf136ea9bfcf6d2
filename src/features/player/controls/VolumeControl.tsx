import { useEffect, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { IconButton } from '../../../ui/controls/IconButton';
import { Slider } from '../../../ui/controls/Slider';
import { changeVolume } from './changeVolume';
import styles from './VolumeControl.module.css';

const SHOWN_FOR_MS = 1000;

interface VolumeControlProps extends Pick<PlaybackState, 'currentVolume' | 'isMuted'> {
  /** For fingers, which can't rest on it first. */
  isOpen?: boolean;
}

/** Devices that people hold, and televisions, have keys of their own for it. */
export function VolumeControl({ currentVolume, isMuted, isOpen }: VolumeControlProps) {
  const shown = isMuted ? 0 : currentVolume;
  const isChanging = useIsChanging(shown);
  return (
    <div
      className={`${styles.volume} ${isOpen ? styles.held : isChanging ? styles.open : ''}`}
      onWheel={({ deltaY }) => changeVolume(-deltaY)}
    >
      <IconButton
        icon={shown === 0 ? 'volume_off' : shown < 50 ? 'volume_down' : 'volume_up'}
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

/** True for a moment after each change, as by a key. */
function useIsChanging(volume: number): boolean {
  const [isChanging, setChanging] = useState(false);
  const last = useRef(volume);
  useEffect(() => {
    if (last.current === volume) return;
    last.current = volume;
    setChanging(true);
    const timer = setTimeout(setChanging, SHOWN_FOR_MS, false);
    return () => clearTimeout(timer);
  }, [volume]);
  return isChanging;
}
