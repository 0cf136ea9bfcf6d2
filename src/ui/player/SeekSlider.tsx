import { useAtomValue } from 'jotai';
import { type PointerEvent, type ReactNode, useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { Slider } from '../controls/Slider';
import styles from './SeekSlider.module.css';

interface SeekSliderProps {
  /** What it changes, for screen readers. */
  label: string;
  value: number;
  /** 0 where nobody knows it: then there is nothing to choose. */
  length: number;
  loaded?: number;
  step?: number;
  /** Where it is about to go, such as by keys. */
  target?: number;
  /** A place in words, such as a time or a page. */
  describe(place: number): string;
  /** Above those words, while the user looks for a place. */
  preview?: ReactNode;
  /** The place that is pointed at, or none. */
  onLook?(place: number | undefined): void;
  onSeek(place: number): void;
  isFirst?: boolean;
}

/** A line from the beginning to the end. It jumps where the user lets go, and tells beforehand where that is. */
export function SeekSlider({
  label,
  value,
  length,
  loaded,
  step = 0.1,
  target: goal,
  describe,
  preview,
  onLook,
  onSeek,
  isFirst,
}: SeekSliderProps) {
  const isXrHeadset = useAtomValue(clientInfoAtom)?.isXrHeadset;
  const [wanted, setWanted] = useState<number>();
  const [pointedAt, setPointedAt] = useState<number>();
  const shown = wanted ?? goal ?? value;
  const target = length > 0 ? (wanted ?? goal ?? pointedAt) : undefined;

  const want = (place: number | undefined) => {
    setWanted(place);
    onLook?.(place ?? pointedAt);
  };
  const jump = () => {
    if (wanted === undefined) return;
    want(undefined);
    onSeek(wanted);
  };
  const point = ({ pointerType, clientX, currentTarget }: PointerEvent) => {
    if (pointerType === 'touch') return; // a finger points at nothing before it drags
    const { left, width } = currentTarget.parentElement!.getBoundingClientRect();
    const place = Math.min(1, Math.max(0, (clientX - left) / width)) * length;
    setPointedAt(place);
    onLook?.(wanted ?? place);
  };
  const lookAway = () => {
    setPointedAt(undefined);
    onLook?.(wanted);
  };
  return (
    <div className={styles.place}>
      <Slider
        isOnArt
        label={label}
        className={`${styles.seek} ${isXrHeadset ? styles.far : ''}`}
        data-seek=""
        data-held={wanted === undefined ? undefined : ''}
        data-first={isFirst && length > 0 ? '' : undefined}
        aria-valuetext={describe(shown)}
        max={length || 1}
        step={step}
        value={shown}
        loaded={loaded}
        disabled={length === 0}
        onChange={event => want(event.target.valueAsNumber)}
        onPointerMove={point}
        onPointerLeave={lookAway}
        onPointerUp={jump}
        onPointerCancel={() => want(undefined)}
        onKeyUp={jump}
        onBlur={jump}
      />
      {target !== undefined && (
        <span
          className={styles.target}
          data-target=""
          style={{ '--to': `${Math.min(1, target / length) * 100}%` } as object}
          aria-hidden="true"
        >
          {preview}
          {describe(target)}
        </span>
      )}
    </div>
  );
}
