import type { ComponentProps } from 'react';
import styles from './Slider.module.css';

interface SliderProps extends ComponentProps<'input'> {
  label: string;
  value: number;
  min?: number;
  max?: number;
  /** How far it can go without waiting. */
  loaded?: number;
  /** It lies on a film. */
  isOnArt?: boolean;
}

export function Slider({
  label,
  value,
  min = 0,
  max = 100,
  loaded = 0,
  isOnArt,
  className = '',
  ...input
}: SliderProps) {
  const partOf = (point: number) => (max > min ? Math.min(1, Math.max(0, (point - min) / (max - min))) : 0);
  return (
    <input
      type="range"
      aria-label={label}
      {...{ value, min, max }}
      className={`${styles.slider} ${isOnArt ? styles.onArt : ''} ${className}`}
      style={{ '--at': partOf(value), '--loaded': partOf(loaded) } as object}
      {...input}
    />
  );
}
