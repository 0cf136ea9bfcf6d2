import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { capitalize } from '../../../ui/capitalize';
import { Icon } from '../../../ui/Icon';
import type { Segment } from './Segment';
import styles from './SkipButton.module.css';
import { useCardFocus } from './useCardFocus';

interface SkipButtonProps {
  segment: Segment;
  seconds: number;
  areControlsShown: boolean;
}

/** Fills up while the intro or the credits pass. */
export function SkipButton({ segment, seconds, areControlsShown }: SkipButtonProps) {
  const { kind, startSeconds, endSeconds, skipToSeconds, label } = segment;
  const usual = kind === 'intro' ? capitalize(texts.skipIntroUpper) : texts.skipCredits;
  return (
    <button
      ref={useCardFocus(areControlsShown)}
      type="button"
      className={styles.skip}
      style={{ '--played': (seconds - startSeconds) / (endSeconds - startSeconds) } as object}
      data-card="skip"
      onClick={() => playback.seek(skipToSeconds)}
    >
      <Icon name="fast_forward" className={styles.icon} />
      {label ?? usual}
    </button>
  );
}
