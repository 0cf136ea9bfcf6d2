import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { describeFailure } from '../core/describeFailure';
import { Spinner } from './controls/Spinner';
import { showMessage } from './controls/showMessage';
import { Icon } from './Icon';
import styles from './PullToRefresh.module.css';

/** How far a finger must draw the page down. */
const PULLED_PX = 90;

interface PullToRefreshProps {
  /** Ends when the page shows what is new, at the place where the user is. */
  onRefresh(): Promise<unknown>;
}

/** The first thing on a page that can be filled anew: by a finger that draws it down, or by the key for it. */
export function PullToRefresh({ onRefresh }: PullToRefreshProps) {
  const edge = useRef<HTMLDivElement>(null);
  const [pulledPx, setPulledPx] = useState(0);
  const [isRefreshing, setIsRefreshing] = useState(false);

  const refresh = useEffectEvent(async () => {
    if (isRefreshing) return;
    setIsRefreshing(true);
    try {
      await onRefresh();
    } catch (error) {
      showMessage(describeFailure(error), { kind: 'error' });
    } finally {
      setIsRefreshing(false);
    }
  });

  useEffect(() => {
    const page = edge.current!.closest<HTMLElement>('[data-scroller]')!;
    let start: Touch | undefined;
    let distance = 0;
    const pull = (next: number) => {
      distance = next;
      setPulledPx(next);
    };
    const listeners = new AbortController();
    const options = { signal: listeners.signal, passive: true };
    page.addEventListener(
      'touchstart',
      ({ touches, target }) => {
        const isOver = (target as Element).closest('[popover], dialog'); // what lies over the page is a part of it, too
        start = !isOver && page.scrollTop <= 0 && touches.length === 1 ? touches[0] : undefined;
      },
      options,
    );
    page.addEventListener(
      'touchmove',
      ({ touches }) => {
        if (!start) return;
        const right = touches[0]!.clientX - start.clientX;
        const down = touches[0]!.clientY - start.clientY;
        const isScrolling = page.scrollTop > 0 || Math.abs(right) > Math.abs(down); // the page, or a row in it
        if (isScrolling) start = undefined;
        pull(isScrolling ? 0 : Math.max(0, down));
      },
      options,
    );
    const letGo = ({ type }: Event) => {
      if (type === 'touchend' && distance >= PULLED_PX) void refresh();
      start = undefined;
      pull(0);
    };
    page.addEventListener('touchend', letGo, options);
    page.addEventListener('touchcancel', letGo, options);
    window.addEventListener(
      'keydown',
      event => {
        if (!isRefreshKey(event)) return;
        event.preventDefault(); // the browser would start the whole app anew
        if (!event.repeat) void refresh();
      },
      { signal: listeners.signal },
    );
    return () => listeners.abort();
  }, []);

  const share = isRefreshing ? 1 : Math.min(1, pulledPx / PULLED_PX);
  return (
    <div ref={edge} className={styles.edge}>
      <div className={`${styles.mark} ${pulledPx > 0 ? '' : styles.resting}`} style={{ '--share': share } as object}>
        {isRefreshing ? <Spinner isSmall /> : <Icon name="refresh" />}
      </div>
    </div>
  );
}

const isRefreshKey = ({ key, ctrlKey, metaKey, altKey, shiftKey }: KeyboardEvent) =>
  !altKey && !shiftKey && (key === 'F5' || key === 'BrowserRefresh' || ((ctrlKey || metaKey) && key === 'r'));
