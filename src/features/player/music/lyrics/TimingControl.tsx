import { texts } from '../../../../l10n';
import { IconButton } from '../../../../ui/controls/IconButton';
import styles from './Lyrics.module.css';

const STEP_SECONDS = 0.5;
const MOST_SECONDS = 60;
const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1 };

interface TimingControlProps {
  /** So much earlier than written down are the lines shown. */
  seconds: number;
  onChange(seconds: number): void;
}

/** For words that were written down for another recording of the song. */
export function TimingControl({ seconds, onChange }: TimingControlProps) {
  const shift = (by: number) => onChange(Math.min(MOST_SECONDS, Math.max(-MOST_SECONDS, seconds + by)));
  return (
    <div className={styles.timing}>
      <IconButton icon="add" label={texts.speedUpLyrics} onClick={() => shift(STEP_SECONDS)} />
      <span aria-live="polite">{`${seconds.toLocaleString(texts.localeName, ONE_DECIMAL)}s`}</span>
      <IconButton icon="remove" label={texts.slowDownLyrics} onClick={() => shift(-STEP_SECONDS)} />
    </div>
  );
}
