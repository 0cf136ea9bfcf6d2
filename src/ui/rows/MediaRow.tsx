import { type ComponentProps, type ReactNode, useId } from 'react';
import {
  CARD_SHAPES,
  type CardShape,
  describePlayed,
  Picture,
  type PictureSource,
  playingSign,
  useCardMenu,
} from '../cards';
import boxStyles from '../controls/Checkbox.module.css';
import type { MenuEntry } from '../controls/MenuAction';
import { ProgressBar } from '../controls/ProgressBar';
import type { PressAction } from '../controls/usePress';
import { Icon, type IconName } from '../Icon';
import styles from './MediaRow.module.css';
import { RowTitle } from './RowTitle';
import rowStyles from './row.module.css';
import { splitWork } from './splitWork';

interface MediaRowProps extends Omit<ComponentProps<'li'>, 'title'> {
  /** Tells rows apart, so that the focus finds back to this one. */
  id: string;
  title: string;
  /** May hold links of its own. */
  subtitle?: ReactNode;
  /** What went wrong, in place of the second line. */
  problem?: string;

  /** Its place in the list, empty where only the others have one. The one that plays has a sign there. */
  number?: number | '';
  picture?: PictureSource;
  /** Stands in the place of a missing picture. */
  icon?: IconName;
  shape?: CardShape | 'round';
  /** Marks on the picture, as cards have them. */
  isUnwatched?: boolean;
  playedPercent?: number;
  /** How much of it is done, in percent. */
  progress?: number;
  isPaused?: boolean;

  /** What a press opens: a page, or anything else. */
  to?: string;
  onOpen?: PressAction;
  /** Opens as the menu of a card does. */
  listMenu?(): readonly MenuEntry[];
  /** Puts a box before it. Where nothing opens, a press anywhere ticks it. */
  isTicked?: boolean;
  /** Without it the box stays as it is. */
  onTick?(isTicked: boolean): void;

  /** It plays, or is where the user is. */
  isCurrent?: boolean | 'paused';
  isSelected?: boolean;
  /** It is in hand, on its way to another place. */
  isDragged?: boolean;
  isDisabled?: boolean;
  /** What stands at its end: values, badges, small buttons. */
  children?: ReactNode;
}

/** A line for something that plays, or can be had: its picture or number, two lines of words, and what can be done. */
export function MediaRow({
  id,
  title,
  subtitle,
  problem,
  number,
  picture,
  icon,
  shape = 'square',
  isUnwatched,
  playedPercent = 0,
  progress,
  isPaused,
  to,
  onOpen,
  listMenu,
  isTicked,
  onTick,
  isCurrent,
  isSelected,
  isDragged,
  isDisabled,
  className,
  children,
  ...others
}: MediaRowProps) {
  const { handlers, menu } = useCardMenu(title, listMenu);
  const boxId = useId();
  const parts = splitWork(title);
  const played = describePlayed(isUnwatched, playedPercent);
  const aspectRatio = shape === 'round' ? 1 : CARD_SHAPES[shape];
  const opens = to !== undefined || onOpen !== undefined;
  const ticks = !opens && onTick !== undefined;
  const looks = [
    styles.row,
    isCurrent && styles.current,
    isSelected && styles.selected,
    isDragged && styles.dragged,
    isDisabled && rowStyles.disabled,
    className,
  ];
  return (
    <li
      data-line=""
      aria-current={isCurrent ? true : undefined}
      aria-disabled={isDisabled || undefined}
      className={looks.filter(Boolean).join(' ')}
      {...handlers}
      {...others}
    >
      {isTicked !== undefined && (
        <input
          type="checkbox"
          id={boxId}
          className={ticks ? boxStyles.inRow : `${boxStyles.box} ${rowStyles.above}`}
          data-key={ticks ? id : undefined}
          aria-label={title}
          checked={isTicked}
          disabled={isDisabled || !onTick}
          onChange={event => onTick?.(event.target.checked)}
        />
      )}
      {number !== undefined && (
        <span className={styles.number}>
          {isCurrent ? <Icon name={playingSign(isCurrent)} isFilled className={styles.sign} /> : number}
        </span>
      )}
      {(picture || icon) && (
        <span className={`${styles.picture} ${styles[shape] ?? ''}`} style={{ aspectRatio }}>
          <Picture picture={picture} icon={icon} aspectRatio={aspectRatio} />
          {isUnwatched && <i className={styles.dot} />}
          {playedPercent > 0 && <i className={styles.played} style={{ '--played': `${playedPercent}%` } as object} />}
        </span>
      )}
      <div className={styles.words}>
        <RowTitle
          {...{ id, to, onOpen, isDisabled }}
          turns={ticks ? boxId : undefined}
          aria-label={played ? `${title}, ${played}` : undefined}
          aria-current={isCurrent ? true : undefined}
          className={styles.title}
        >
          {parts.length === 1
            ? title
            : parts.map(part => (
                <span key={part} className={styles.part}>
                  {part}
                </span>
              ))}
        </RowTitle>
        {(problem || subtitle) && (
          <p className={`${styles.subtitle} ${problem ? styles.problem : ''}`} dir="auto">
            {problem ?? subtitle}
          </p>
        )}
        {progress !== undefined && <ProgressBar percent={progress} label={title} isPaused={isPaused} />}
      </div>
      {children && <div className={styles.end}>{children}</div>}
      {menu}
    </li>
  );
}
