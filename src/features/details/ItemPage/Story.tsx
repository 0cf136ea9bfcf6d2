import { useEffect, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import styles from './Story.module.css';

interface StoryProps {
  tagline?: string;
  overview?: string;
}

/** What it is about, or somebody's life. A long one is cut, so that nobody has to pass it to what stands below. */
export function Story({ tagline, overview }: StoryProps) {
  const words = useRef<HTMLParagraphElement>(null);
  const [isCut, setCut] = useState(false);
  const [isWhole, setWhole] = useState(false);
  useEffect(() => {
    if (!overview || isWhole) return;
    const { current } = words;
    const observer = new ResizeObserver(() => setCut(current!.scrollHeight > current!.clientHeight + 1));
    observer.observe(current!);
    return () => observer.disconnect();
  }, [overview, isWhole]);
  return (
    <div className={styles.story} data-words="">
      {tagline && (
        <p className={styles.tagline} dir="auto">
          {tagline}
        </p>
      )}
      {overview && (
        <p ref={words} className={`${styles.overview} ${isWhole ? '' : styles.start}`} dir="auto">
          {overview}
        </p>
      )}
      {isCut && !isWhole && (
        <Button
          kind="text"
          className={styles.more}
          aria-label={`${texts.more}: ${texts.information}`}
          onClick={() => setWhole(true)}
        >
          {texts.more}
        </Button>
      )}
    </div>
  );
}
