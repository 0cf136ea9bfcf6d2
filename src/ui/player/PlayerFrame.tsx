import type { ReactNode } from 'react';
import { texts } from '../../l10n';
import { IconButton } from '../controls/IconButton';
import { enterAt } from '../focus';
import styles from './PlayerFrame.module.css';
import { usePlayerLayout } from './usePlayerLayout';

interface PlayerFrameProps {
  /** While they can't be seen, nothing reaches them. */
  areShown?: boolean;
  /**
   * Makes them readable on what lies below: a picture that darkens towards the bars or, under a finger, as a whole.
   * `bars` have a ground of their own, as around a page of a book.
   */
  ground?: 'picture' | 'bars' | 'none';
  title?: ReactNode;
  /** Says more, in smaller words. */
  note?: ReactNode;
  /** "Back" leads to where one came from, "Close" ends what is open. */
  leave?: 'back' | 'close';
  onLeave(): void;
  /** At the far end of the upper bar. */
  actions?: ReactNode;
  /** What is used most, large in the middle: for fingers. */
  centre?: ReactNode;
  /** The lower bar, from top to bottom: a slider, and `BarRow`s. */
  children?: ReactNode;
  className?: string;
}

/** The bars around a film, a song, a book, or what plays elsewhere. */
export function PlayerFrame({
  areShown = true,
  ground = 'picture',
  title,
  note,
  leave = 'back',
  onLeave,
  actions,
  centre,
  children,
  className = '',
}: PlayerFrameProps) {
  const layout = usePlayerLayout();
  const looks = [
    styles.frame,
    styles[layout],
    styles[ground],
    title && styles.titled,
    !areShown && styles.hidden,
    className,
  ];
  return (
    <div className={looks.filter(Boolean).join(' ')} inert={!areShown} data-bars="">
      {/* biome-ignore lint/a11y/noStaticElementInteractions: who comes by keys doesn't want to end what is open */}
      <header className={styles.top} onFocus={leave === 'close' ? enterAt('p ~ button') : undefined}>
        <IconButton
          icon={leave === 'back' ? 'arrow_back' : 'close'}
          label={leave === 'back' ? texts.back : texts.close}
          onClick={onLeave}
        />
        <p className={styles.title}>
          <span>{title}</span> {note && <small>{note}</small>}
        </p>
        {actions}
      </header>
      {centre && <div className={styles.centre}>{centre}</div>}
      {children && <footer className={styles.bottom}>{children}</footer>}
    </div>
  );
}
