import type { SelectedWords } from '../reader/OpenReader';
import { writeLocation } from './bookLocation';

/** A finger or the mouse may still be on its way. */
const SETTLED_AFTER_MS = 200;

/** Tells what the user has selected, in whichever chapter, and where it stands in the window. */
export function watchSelection(tell: (words: SelectedWords | undefined) => void) {
  let latest: { chapter: Document; page: number } | undefined;
  let isTold = false;
  let isHeld = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const tellNow = () => {
    clearTimeout(timer);
    const words = latest && !isHeld ? read(latest.chapter, latest.page) : undefined;
    if (!words && !isTold) return;
    isTold = words !== undefined;
    tell(words);
  };
  return {
    watch(chapter: Document, page: number) {
      chapter.addEventListener('selectionchange', () => {
        latest = { chapter, page };
        clearTimeout(timer);
        if (chapter.getSelection()?.isCollapsed !== false) tellNow();
        else timer = setTimeout(tellNow, SETTLED_AFTER_MS);
      });
      chapter.addEventListener('pointerdown', () => {
        isHeld = true;
      });
      for (const kind of ['pointerup', 'pointercancel']) {
        chapter.addEventListener(kind, () => {
          isHeld = false;
          clearTimeout(timer);
          timer = setTimeout(tellNow, SETTLED_AFTER_MS);
        });
      }
    },
    /** The words have moved. */
    follow: () => isTold && tellNow(),
    clear: () => latest?.chapter.getSelection()?.removeAllRanges(),
  };
}

function read(chapter: Document, page: number): SelectedWords | undefined {
  const frame = chapter.defaultView?.frameElement as HTMLIFrameElement | null | undefined;
  const selection = chapter.getSelection();
  const text = selection?.toString().trim();
  if (!frame || !selection || !text) return undefined;
  const range = selection.getRangeAt(0);
  const place = range.getBoundingClientRect();
  const { left, top, width } = frame.getBoundingClientRect();
  const scale = width / frame.clientWidth;
  const box = {
    left: left + place.left * scale,
    right: left + place.right * scale,
    top: top + place.top * scale,
    bottom: top + place.bottom * scale,
  };
  return { text, page, location: writeLocation(page, range), box };
}
