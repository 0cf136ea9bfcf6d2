import { texts } from '../../l10n';
import { Icon } from '../Icon';
import { Menu } from './Menu';
import type { MenuEntry } from './MenuAction';
import styles from './PlayButton.module.css';
import { type PressAction, usePress } from './usePress';

interface PlayButtonProps {
  /** Such as "Play", "Resume" or "Read". */
  label: string;
  /** More ways to play, in a menu at its end. */
  actions?: readonly MenuEntry[];
  className?: string;
  /** What it plays, where a screen reader hears that from nothing else. */
  about?: string;
  onClick: PressAction;
}

/** For the focus: when a way to play goes, what is left of the button takes it. */
const KEY = 'play';

/** The one filled thing on the page of something that can be played. */
export function PlayButton({ label, actions = [], className = '', about, onClick }: PlayButtonProps) {
  return (
    <span className={`${styles.play} ${className}`}>
      <button type="button" data-key={KEY} className={styles.half} aria-description={about} {...usePress(onClick)}>
        <Icon name="play_arrow" />
        {label}
      </button>
      {actions.length > 0 && (
        <Menu label={texts.moreWaysToPlay} actions={actions}>
          {opener => (
            <button
              type="button"
              data-key={KEY}
              className={`${styles.half} ${styles.more}`}
              aria-label={texts.moreWaysToPlay}
              {...opener}
            >
              <Icon name="arrow_drop_down" />
            </button>
          )}
        </Menu>
      )}
    </span>
  );
}

/** The same on a phone, where it stays in the corner while the page scrolls. With more ways to play, it opens them. */
export function FloatingPlayButton({ label, actions = [], className = '', onClick }: PlayButtonProps) {
  const looks = `${styles.floating} ${className}`;
  const icon = <Icon name="play_arrow" className={styles.icon} />;
  const press = usePress(onClick);
  if (actions.length === 0) {
    return (
      <button type="button" data-key={KEY} className={looks} aria-label={label} {...press}>
        {icon}
      </button>
    );
  }
  return (
    <Menu label={texts.moreWaysToPlay} actions={actions}>
      {opener => (
        <button
          type="button"
          data-key={KEY}
          className={looks}
          aria-label={label}
          {...opener}
          style={{ anchorName: `${opener.style.anchorName}, --round-button` }} // notices stay above it too
        >
          {icon}
        </button>
      )}
    </Menu>
  );
}
