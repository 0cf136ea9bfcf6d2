import { useAtom, useAtomValue } from 'jotai';
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { texts } from '../../../l10n';
import { announceOnce } from '../../../ui/controls/announce';
import { IconButton } from '../../../ui/controls/IconButton';
import { isBack, isForOthers, letterOf } from '../../../ui/focus';
import { PlayerFrame } from '../../../ui/player/PlayerFrame';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';
import { findCurrent, listLines } from '../contents/listLines';
import { SelectionMenu } from '../notes';
import { focusNext } from './focusNext';
import type { OpenReader } from './OpenReader';
import { PageFilters } from './PageFilters';
import { PaperButton } from './PaperButton';
import { paperAtom } from './papers';
import paperStyles from './papers.module.css';
import styles from './ReaderFrame.module.css';
import { ReaderSheets } from './ReaderSheets';
import { readerSheetAtom } from './readerSheetAtom';
import { nameReadingKey } from './readingKeys';
import { useTap } from './useTap';

interface ReaderFrameProps {
  reader: OpenReader;
  close(): void;
  /** To the next page or the one before. */
  turn(by: 1 | -1): void;
  /** How often the user has turned a page, with which the bars go. Absent for a text that is scrolled: there they stay. */
  turns?: number;
  /** On by nearly a window, where the pages stand below each other. */
  scroll?(by: 1 | -1): void;
  /** Larger above 1, smaller below. */
  zoom(factor: number): void;
  /** At the far end of the upper bar. */
  actions?: ReactNode;
  /** The pages. They fill the frame. */
  children: ReactNode;
}

const ZOOM_STEP = 1.2;

/** Nothing but the page, on the paper that the user likes. A tap, or Select, brings the bars. */
export function ReaderFrame({ reader, close, turn, turns, scroll, zoom, actions, children }: ReaderFrameProps) {
  const frame = useRef<HTMLDivElement>(null);
  const paper = useAtomValue(paperAtom);
  const isTv = usePlayerLayout() === 'tv';
  const [bars, setBars] = useState<'hidden' | 'tapped' | 'called'>('hidden');
  const [sheet, openSheet] = useAtom(readerSheetAtom);
  const hasWords = reader.readChapter !== undefined;
  const areShown = bars !== 'hidden';

  const tap = useTap(() => {
    const menu = frame.current!.querySelector<HTMLElement>(':popover-open');
    if (menu) menu.hidePopover();
    else if (reader.selection) reader.clearSelection();
    else setBars(areShown ? 'hidden' : 'tapped');
  });

  useLayoutEffect(() => setBars('hidden'), [turns]);
  const current = findCurrent(reader).at(-1);
  const chapter = listLines(reader.contents, { has: () => true }).find(({ key }) => key === current)?.line.title;
  useEffect(() => announceOnce(chapter ?? ''), [chapter]);

  const focusBars = () => frame.current!.querySelector<HTMLElement>('[data-bars] > footer button')?.focus();
  useLayoutEffect(() => {
    const element = frame.current!;
    const isElsewhere = !element.contains(document.activeElement) || document.activeElement!.closest('[data-bars]');
    if (bars === 'called') focusBars();
    else if (bars === 'hidden' && isElsewhere) element.focus();
    if (bars !== 'hidden') return;
    // Who has turned the page from a sheet can't return to the button that has opened it.
    element.querySelector('dialog[open]')?.addEventListener('close', () => element.focus(), { once: true });
  }, [bars]);
  useLayoutEffect(() => {
    if (document.activeElement === document.body) frame.current!.focus(); // the menu or sheet that had it is gone
  }, [reader.selection, sheet]);

  const hearKey = (event: KeyboardEvent) => {
    const target = event.target as HTMLElement;
    const isAbove = target.closest('dialog, [popover]') !== frame.current!.closest('dialog');
    // With Alt too, Windows writes another letter.
    if (event.ctrlKey && !event.altKey && letterOf(event) === 'F') {
      // The browser's own search knows only the chapters that are open, and no word of a PDF. A note isn't lost for it.
      const isFree = !isAbove || sheet?.kind === 'search' || sheet?.kind === 'contents';
      if (hasWords && isFree && !event.repeat) openSheet({ kind: 'search' });
      return event.preventDefault();
    }
    if (isForOthers(event) || isAbove) return;
    if (isBack(event)) {
      if (reader.selection) reader.clearSelection();
      else if (areShown) setBars('hidden');
      else if (reader.comeBack?.())
        frame.current!.focus(); // the chapter that has it may go
      else close();
      return event.preventDefault();
    }
    if (event.key === 'Tab' && areShown) {
      focusNext(frame.current!, event.shiftKey ? -1 : 1);
      return event.preventDefault();
    }
    // A control that was pressed by a finger or the mouse leaves the keys to the page.
    const isOnControl = target.closest('[data-bars], [role="menu"]') && (isTv || target.matches(':focus-visible'));
    const key = isOnControl ? undefined : nameReadingKey(event);
    if (!key) return;
    const acts = {
      next: () => turn(1),
      previous: () => turn(-1),
      down: () => scroll?.(1),
      up: () => scroll?.(-1),
      larger: () => zoom(ZOOM_STEP),
      smaller: () => zoom(1 / ZOOM_STEP),
      bars() {
        setBars('called');
        focusBars(); // they may be there already
      },
    };
    if (!reader.selection) frame.current!.focus(); // a link would keep Enter, and a chapter may go once it is far away
    acts[key]();
    event.preventDefault();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys of a book are heard wherever in it the focus is
    <div
      ref={frame}
      className={`${styles.frame} ${paperStyles.onPaper} ${paperStyles[paper]}`}
      tabIndex={-1}
      data-area="book"
      onKeyDown={hearKey}
    >
      <PageFilters />
      <div className={styles.pages} {...tap}>
        {children}
      </div>
      <PlayerFrame
        ground="bars"
        className={styles.bars}
        areShown={areShown}
        title={reader.title}
        leave="close"
        onLeave={close}
        actions={
          <>
            {hasWords && (
              <IconButton icon="search" label={texts.search} onClick={() => openSheet({ kind: 'search' })} />
            )}
            <IconButton icon="bookmark" label={texts.bookmarks} onClick={() => openSheet({ kind: 'bookmarks' })} />
            {actions}
          </>
        }
      >
        <div className={styles.tools}>
          <IconButton icon="remove" label={texts.zoomOut} onClick={() => zoom(1 / ZOOM_STEP)} />
          <IconButton icon="add" label={texts.zoomIn} onClick={() => zoom(ZOOM_STEP)} />
          <PaperButton />
          {hasWords && (
            <IconButton icon="sticky_note_2" label={texts.notes} onClick={() => openSheet({ kind: 'notes' })} />
          )}
          {reader.contents.length > 0 && (
            <IconButton icon="toc" label={texts.tableOfContent} onClick={() => openSheet({ kind: 'contents' })} />
          )}
        </div>
      </PlayerFrame>
      <SelectionMenu reader={reader} />
      <ReaderSheets reader={reader} />
    </div>
  );
}
