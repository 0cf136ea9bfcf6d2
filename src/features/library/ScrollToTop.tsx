import { useEffect, useRef, useState } from 'react';
import { texts } from '../../l10n';
import { Icon } from '../../ui/Icon';
import { isStill } from '../../ui/isStill';
import styles from './ScrollToTop.module.css';

const SCROLLED_PX = 150;

/** The last thing on a long page: leads back to its top once the user has left it. */
export function ScrollToTop() {
  const edge = useRef<HTMLDivElement>(null);
  const [isAway, setIsAway] = useState(false);
  const findPage = () => edge.current!.closest<HTMLElement>('[data-scroller]')!;

  useEffect(() => {
    const page = findPage();
    const look = () => setIsAway(page.scrollTop > SCROLLED_PX);
    look();
    page.addEventListener('scroll', look, { passive: true });
    return () => page.removeEventListener('scroll', look);
  }, []);

  return (
    <div ref={edge} className={styles.edge}>
      {isAway && (
        <button
          type="button"
          data-skip="" // the arrow keys lead from card to card
          className={styles.button}
          aria-label={texts.scrollToTop}
          title={texts.scrollToTop}
          onClick={() => findPage().scrollTo({ top: 0, behavior: isStill() ? 'instant' : 'smooth' })}
        >
          <Icon name="chevron_left" className={styles.icon} />
        </button>
      )}
    </div>
  );
}
