import { useAtomValue } from 'jotai';
import { type PointerEvent, useState } from 'react';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { Slider } from '../../../ui/controls/Slider';
import { clockText } from './clockText';
import styles from './SeekBar.module.css';
import { Thumbnail } from './thumbnails/Thumbnail';
import { useThumbnails } from './thumbnails/useThumbnails';
import { useTimes } from './useTimes';

/** Jumps where the user lets go, and tells beforehand where that is. */
export function SeekBar({ itemId }: { itemId?: string }) {
  const { seconds, length, loaded } = useTimes();
  const isSkipping = useAtomValue(playback.isSkippingAtom);
  const [wanted, setWanted] = useState<number>();
  const [pointedAt, setPointedAt] = useState<number>();
  const shown = wanted ?? seconds;
  const target = wanted ?? (isSkipping ? seconds : pointedAt);
  const thumbnails = useThumbnails(itemId, target !== undefined);
  const partOf = (time: number) => (length ? Math.min(1, time / length) : 0);

  const jump = () => {
    if (wanted === undefined) return;
    setWanted(undefined);
    void playback.seek(wanted);
  };
  const point = ({ pointerType, clientX, currentTarget }: PointerEvent) => {
    if (pointerType === 'touch') return; // a finger points at nothing before it drags
    const { left, width } = currentTarget.parentElement!.getBoundingClientRect();
    setPointedAt(Math.min(1, Math.max(0, (clientX - left) / width)) * length);
  };
  return (
    <div className={styles.place}>
      <Slider
        isOnArt
        label={texts.position}
        className={styles.seek}
        data-seek={wanted === undefined ? '' : 'held'}
        data-first={isSkipping && length > 0 ? '' : undefined}
        aria-valuetext={clockText(shown, length)}
        max={length || 1}
        step={0.1}
        value={shown}
        loaded={loaded}
        disabled={length === 0}
        onChange={event => setWanted(event.target.valueAsNumber)}
        onPointerMove={point}
        onPointerLeave={() => setPointedAt(undefined)}
        onPointerUp={jump}
        onPointerCancel={() => setWanted(undefined)}
        onKeyUp={jump}
        onBlur={jump}
      />
      {target !== undefined && length > 0 && (
        <span className={styles.target} style={{ '--to': `${partOf(target) * 100}%` } as object} aria-hidden="true">
          {thumbnails && <Thumbnail thumbnails={thumbnails} seconds={target} />}
          {clockText(target, length)}
        </span>
      )}
    </div>
  );
}
