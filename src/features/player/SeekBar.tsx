import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { texts } from '../../l10n';
import { clockText } from './clockText';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';

/** Jumps where the user lets go. */
export function SeekBar() {
  const { 'time-pos': seconds, duration } = useAtomValue(playback.engineAtom);
  const [wanted, setWanted] = useState<number>();
  const length = duration ?? 0;
  const shown = wanted ?? seconds ?? 0;
  const jump = () => {
    if (wanted === undefined) return;
    setWanted(undefined);
    void playback.seek(wanted);
  };
  return (
    <input
      type="range"
      className={styles.seek}
      aria-label={texts.position}
      aria-valuetext={clockText(shown, length)}
      min={0}
      max={length || 1}
      step={0.1}
      value={shown}
      disabled={length === 0} // a live channel has no end
      style={{ '--at': `${length ? (shown / length) * 100 : 0}%` } as object}
      onChange={event => setWanted(event.target.valueAsNumber)}
      onPointerUp={jump}
      onKeyUp={jump}
      onBlur={jump}
    />
  );
}
