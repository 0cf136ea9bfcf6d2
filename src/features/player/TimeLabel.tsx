import { useAtomValue } from 'jotai';
import { clockText } from './clockText';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';

export function TimeLabel() {
  const { 'time-pos': seconds, duration } = useAtomValue(playback.engineAtom);
  const whole = duration ?? 0;
  return <span className={styles.time}>{`${clockText(seconds ?? 0, whole)} / ${clockText(whole)}`}</span>;
}
