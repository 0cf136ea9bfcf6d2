import { type FocusEvent, memo, type ReactNode, useState } from 'react';
import { texts } from '../../l10n';
import type { ButtonAction, MenuEntry } from '../controls/MenuAction';
import { ProgressRing } from '../controls/ProgressRing';
import { usePress } from '../controls/usePress';
import { Icon, type IconName } from '../Icon';
import { PageLink } from '../PageLink';
import styles from './Card.module.css';
import { CARD_SHAPES, type CardShape } from './cardShapes';
import { describePlayed } from './describePlayed';
import { Picture, type PictureSource } from './Picture';
import { playingSign } from './playingSign';
import { useIsTabStop } from './TabStop';
import { useCardMenu } from './useCardMenu';

export interface CardProps {
  /** Tells cards apart, so that the focus finds back to this one. */
  id: string;
  title: string;
  /** Absent: the cards of this list have none. Empty: only this one has none. */
  subtitle?: string;
  picture?: PictureSource;
  /** Stands in the place of a missing picture. */
  icon?: IconName;
  shape?: CardShape;

  /** The page that opens. */
  to?: string;
  /** In place of a page. */
  onOpen?(): void;
  /** Where the words lead, if not to the same page. */
  titleTo?: string;
  subtitleTo?: string;

  /** It plays, or something that it holds. */
  isCurrent?: boolean | 'paused';
  isUnwatched?: boolean;
  /** In the corner, such as for a folder or a download, or how many it holds. */
  mark?: IconName | number;
  /** What that means, where it isn't plain. */
  markText?: string;
  /** How far it was played, in percent. */
  progress?: number;
  /** How far work on it has got, in percent. Takes the corner while it lasts. */
  taskProgress?: number;
  /** It is on its way to this device: how far, and what a press on that does. */
  transfer?: { ring: ReactNode; change: ButtonAction };

  /** Offered while the pointer rests on the card. */
  onPlay?(): unknown;
  /** Such as "Resume" or "Read". */
  playText?: string;
  /** Small buttons beside it. */
  renderActions?(): ReactNode;
  /** Asked when it opens: by the secondary button, a long press, the menu key or Select held down. */
  listMenu?(): readonly MenuEntry[];
  /** Its menu has what is found nowhere else: a button shows that it is there. */
  hasMenuButton?: boolean;
}

export const Card = memo((card: CardProps) => {
  const { title, subtitle, shape = 'portrait', listMenu, transfer, playText, renderActions } = card;
  const onPlay = transfer ? undefined : card.onPlay; // both would lie in the middle
  const [isPointedAt, setPointedAt] = useState(false);
  const { handlers, menu, openMenuBelow } = useCardMenu(title, listMenu);
  const hasOverlay = isPointedAt && (onPlay || renderActions);

  return (
    <div
      className={`${styles.card} ${card.isCurrent ? styles.current : ''}`}
      // What lay over it may have gone: nothing tells then that the pointer enters it.
      onPointerOver={event => setPointedAt(event.pointerType === 'mouse')}
      onPointerLeave={() => setPointedAt(false)}
      {...handlers}
    >
      <div className={styles.frame}>
        <Tile card={card} aspectRatio={CARD_SHAPES[shape]} />
        {transfer && <TransferButton {...transfer.change} />}
        {hasOverlay && <Overlay {...{ onPlay, playText, renderActions }} />}
        {card.hasMenuButton && (
          <button
            type="button"
            data-skip=""
            tabIndex={-1}
            aria-label={texts.more}
            title={texts.more}
            className={styles.menuButton}
            onClick={openMenuBelow}
          >
            <Icon name="more_vert" />
          </button>
        )}
      </div>
      <Words className={styles.title} to={card.titleTo ?? card.to} cardTo={card.to} onOpen={card.onOpen}>
        {title}
      </Words>
      {subtitle !== undefined && (
        <Words className={styles.subtitle} to={card.subtitleTo} cardTo={card.to}>
          {subtitle}
        </Words>
      )}
      {menu}
    </div>
  );
});

function Tile({ card, aspectRatio }: { card: CardProps; aspectRatio: number }) {
  const {
    id,
    title,
    subtitle,
    picture,
    icon,
    to,
    onOpen,
    isCurrent,
    isUnwatched,
    progress = 0,
    taskProgress,
    markText,
    transfer,
  } = card;
  const mark = isCurrent ? playingSign(isCurrent) : card.mark;
  const isWorkedOn = taskProgress !== undefined;
  const hasDot = isUnwatched && !isCurrent && !isWorkedOn;
  const name = [title, subtitle, typeof mark === 'number' && mark, describePlayed(hasDot, progress)];
  const common = {
    className: styles.tile,
    style: { aspectRatio },
    tabIndex: useIsTabStop() ? 0 : -1,
    'aria-label': name.filter(Boolean).join(', '),
    'aria-description': markText,
    'aria-current': isCurrent ? true : undefined,
    'data-key': id,
  };
  const content = (
    <>
      <Picture picture={picture} icon={icon} aspectRatio={aspectRatio} />
      {transfer && (
        <span className={styles.transfer}>
          {transfer.ring}
          <Icon key={transfer.change.icon} name={transfer.change.icon} className={styles.change} />
        </span>
      )}
      {isWorkedOn && (
        <span className={styles.mark}>
          <ProgressRing percent={taskProgress} label={texts.refreshMetadata} className={styles.task} />
        </span>
      )}
      {mark && !isWorkedOn && (
        <span className={styles.mark} title={markText}>
          {typeof mark === 'number' ? mark : <Icon name={mark} className={styles.markIcon} />}
        </span>
      )}
      {hasDot && <i className={styles.dot} />}
      {progress > 0 && <i className={styles.progress} style={{ '--played': `${progress}%` } as object} />}
    </>
  );
  if (to === undefined) {
    return (
      <button type="button" {...common} onClick={onOpen}>
        {content}
      </button>
    );
  }
  return (
    <PageLink {...common} to={to} draggable={false}>
      {content}
    </PageLink>
  );
}

/** Lies on the sign of it, as the picture leads elsewhere. */
function TransferButton({ text, run }: ButtonAction) {
  return (
    <button
      type="button"
      data-skip=""
      tabIndex={-1}
      aria-label={text()}
      title={text()}
      className={styles.transferButton}
      {...usePress(run)}
    />
  );
}

interface WordsProps {
  to?: string;
  /** Where the picture leads: words that lead there too are underlined with it. */
  cardTo?: string;
  /** In place of a page. */
  onOpen?(): void;
  className?: string;
  children: ReactNode;
}

/**
 * Not for the keys, which would have to pass them on the way to the next card, nor for screen readers: the tile says
 * them, and the menu leads where they lead.
 */
function Words({ to, cardTo, onOpen, className, ...rest }: WordsProps) {
  const looks = `${className} ${(to ? to === cardTo : onOpen) ? styles.sameWay : ''}`;
  const common = { ...rest, className: looks, dir: 'auto', 'aria-hidden': true, onFocus: focusTile };
  if (to) return <PageLink {...common} to={to} data-skip="" tabIndex={-1} />;
  if (onOpen) return <button type="button" {...common} data-skip="" tabIndex={-1} onClick={onOpen} />;
  return <span {...common} />;
}

/** Whoever comes back from where the words lead finds the card marked, as after a click on its picture. */
function focusTile({ currentTarget }: FocusEvent): void {
  currentTarget.parentElement!.querySelector<HTMLElement>('[data-key]')!.focus({ preventScroll: true });
}

function Overlay({
  onPlay,
  playText = texts.play,
  renderActions,
}: Pick<CardProps, 'onPlay' | 'playText' | 'renderActions'>) {
  const press = usePress(onPlay);
  return (
    <div className={styles.overlay}>
      {onPlay && (
        <button
          type="button"
          data-skip=""
          tabIndex={-1}
          aria-label={playText}
          title={playText}
          className={styles.play}
          {...press}
        >
          <Icon name="play_arrow" isFilled />
        </button>
      )}
      {renderActions && <div className={styles.actions}>{renderActions()}</div>}
    </div>
  );
}
