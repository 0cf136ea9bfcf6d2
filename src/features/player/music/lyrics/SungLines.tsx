import { type KeyboardEvent, useEffect, useRef } from 'react';
import { isStill } from '../../../../ui/isStill';
import styles from './Lyrics.module.css';
import { isTimed, type Words } from './Words';

/** So long after the user has let go, the lines follow the song again. */
const FOLLOWS_AGAIN_AFTER_MS = 1000;
/** With keys it takes several presses to reach a line, and a look at each. */
const FOLLOWS_KEYS_AFTER_MS = 5000;

interface SungLinesProps {
  words: Words;
  /** The index of the line that is sung. */
  sung: number;
  /** It has the focus when a page opens that has nothing else. */
  isSungFirst?: boolean;
  onJump(toSeconds: number): void;
}

/** The sung line is in the middle, until the user scrolls elsewhere. A line that is pressed is sung next. */
export function SungLines({ words, sung, isSungFirst, onJump }: SungLinesProps) {
  const list = useRef<HTMLOListElement>(null);
  const wait = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isWaiting = useRef(false);
  const wasShown = useRef(false);

  const showSung = () => {
    const view = list.current!;
    const line = view.querySelector<HTMLElement>('[aria-current]');
    if (!line) return wasShown.current ? undefined : view.scrollTo({ top: 0 });
    const isCalm = !wasShown.current || isStill();
    wasShown.current = true;
    if (view.querySelector(':focus-visible')) line.focus({ preventScroll: true }); // keys go on from what is seen
    const top = line.offsetTop + (line.offsetHeight - view.clientHeight) / 2;
    view.scrollTo({ top, behavior: isCalm ? 'instant' : 'smooth' });
  };
  useEffect(() => {
    wasShown.current = false;
  }, [words]);
  useEffect(() => {
    if (!isWaiting.current) showSung();
  }, [sung, words]);
  useEffect(() => () => clearTimeout(wait.current), []);

  const letGo = () => {
    isWaiting.current = true;
    clearTimeout(wait.current);
  };
  const followSoon = (ms = FOLLOWS_AGAIN_AFTER_MS) => {
    clearTimeout(wait.current);
    wait.current = setTimeout(() => {
      isWaiting.current = false;
      showSung();
    }, ms);
  };
  const takeOver = (ms?: number) => {
    letGo();
    followSoon(ms);
  };
  const canJump = isTimed(words);
  return (
    <ol
      ref={list}
      className={styles.lines}
      data-scroller
      tabIndex={canJump ? undefined : 0} // keys scroll it where no line takes the focus
      onPointerDown={letGo}
      onPointerUp={() => followSoon()}
      onTouchEnd={() => followSoon()} // a finger that scrolls has no pointer any more
      onTouchCancel={() => followSoon()}
      onWheel={() => takeOver()}
      onKeyDown={({ key }: KeyboardEvent) => key.startsWith('Arrow') && takeOver(FOLLOWS_KEYS_AFTER_MS)}
    >
      {words.map(({ seconds, text }, index) => (
        <li key={index}>
          {canJump ? (
            <button
              type="button"
              className={styles.line}
              aria-current={index === sung || undefined}
              data-first={(isSungFirst && index === sung) || undefined}
              onClick={() => onJump(seconds)}
            >
              {text || '♪'}
            </button>
          ) : (
            <span className={styles.line}>{text}</span>
          )}
        </li>
      ))}
    </ol>
  );
}
