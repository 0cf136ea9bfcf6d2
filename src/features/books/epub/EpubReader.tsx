import { useEffect, useEffectEvent, useRef } from 'react';
import { openWebPage } from '../../../core/openWebPage';
import { texts } from '../../../l10n';
import { PlayerFrame } from '../../../ui/player/PlayerFrame';
import type { ReaderProps } from '../ReaderProps';
import { readProgress, writeProgress } from './bookProgress';
import styles from './EpubReader.module.css';
import { openBook } from './openBook';
import { readPackage } from './readPackage';

const LOOK = { fontSize: 18, margin: 30 };

/** All chapters as one scroll. */
export function EpubReader({ book, place, turnTo, fail, close }: ReaderProps) {
  const stage = useRef<HTMLDivElement>(null);
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const { chapters } = await readPackage(book.folder, book.files);
    if (signal.aborted) return;
    const reading = openBook({
      element: stage.current!,
      look: LOOK,
      chapters,
      followLink(url) {
        const index = chapters.findIndex(chapter => chapter.url === url.split('#')[0]);
        if (index >= 0) void reading.show(index, 0);
        else void openWebPage(url);
      },
      moved: (chapterIndex, share) => turnTo({ progress: writeProgress({ chapterIndex, share }, chapters.length) }),
    });
    signal.addEventListener('abort', reading.close);
    const { chapterIndex, share } = readProgress(place.progress, chapters.length);
    await reading.show(chapterIndex, share);
  });
  useEffect(() => {
    const leaving = new AbortController();
    open(leaving.signal).catch(fail);
    return () => leaving.abort();
  }, [fail]);
  return (
    <>
      <div ref={stage} className={styles.stage} />
      <PlayerFrame ground="bars" title={book.title || texts.books} leave="close" onLeave={close} />
    </>
  );
}
