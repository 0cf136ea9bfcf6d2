import { useEffect } from 'react';
import { playback } from '../../../playback/playback';
import { isForOthers } from '../../../ui/focus';

/** What plays is not begun anew. */
const PLAYING_ROW = '[aria-current] [data-fills]';
/** Keys that lead to no button: of the volume, of what plays, and those that only change others. */
const STEERS_NOT = /^(Alt|Audio|Control|Media|Meta|Shift)/;

/**
 * Space lets the music rest, and go on, from every page. Whoever steers by keys presses the button in hand with it; to the
 * others, who have clicked a button before, that isn't in hand any more. Nor is one that was just pressed with Enter.
 */
export function usePauseKey(isListening: boolean): void {
  useEffect(() => {
    if (!isListening) return;
    let hasClicked = document.documentElement.dataset.pointer === undefined;
    let pressed = document.activeElement; // it has started the music
    const notePointer = ({ pointerType }: PointerEvent) => {
      hasClicked = pointerType === 'mouse';
    };
    const hearKey = (event: KeyboardEvent) => {
      const target = event.target as Element;
      if (STEERS_NOT.test(event.key) || (event.key === 'Tab' && event.altKey)) return;
      if (event.key !== ' ') {
        hasClicked = false;
        pressed = event.key === 'Enter' ? target : null;
        return;
      }
      const isFree = hasClicked || target === pressed || target.matches(PLAYING_ROW);
      if (!isFree || isForOthers(event) || target.closest('input, textarea, dialog, [popover]')) return;
      event.preventDefault();
      if (!event.repeat) void playback.togglePause();
    };
    window.addEventListener('pointerdown', notePointer, true);
    window.addEventListener('keydown', hearKey);
    return () => {
      window.removeEventListener('pointerdown', notePointer, true);
      window.removeEventListener('keydown', hearKey);
    };
  }, [isListening]);
}
