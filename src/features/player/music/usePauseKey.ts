import { useEffect } from 'react';
import { playback } from '../../../playback/playback';

/**
 * Space lets the music rest, and go on, from every page. Whoever steers by keys presses the button in hand with it; to the
 * others, who have clicked a button before, that isn't in hand any more.
 */
export function usePauseKey(isListening: boolean): void {
  useEffect(() => {
    if (!isListening) return;
    let hasClicked = document.documentElement.dataset.pointer === undefined;
    const notePointer = ({ pointerType }: PointerEvent) => {
      hasClicked = pointerType === 'mouse';
    };
    const hearKey = (event: KeyboardEvent) => {
      if (event.key !== ' ') hasClicked = false;
      const isForOthers = event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey;
      if (!hasClicked || isForOthers || (event.target as Element).closest('input, textarea, dialog, [popover]')) return;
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
