import { useEffect, useLayoutEffect, useRef } from 'react';
import { usePlayerLayout } from '../../../ui/player/usePlayerLayout';

/** For the main button of a card: it has the focus while no controls can have it, and leaves it to the player. */
export function useCardFocus(areControlsShown: boolean) {
  const ref = useRef<HTMLButtonElement>(null);
  const takesFocus = usePlayerLayout() !== 'touch' && !areControlsShown;
  useEffect(() => {
    if (takesFocus) ref.current!.focus();
  }, [takesFocus]);
  useLayoutEffect(() => {
    const card = ref.current!.closest('[data-card]')!;
    const player = card.closest('dialog');
    return () => {
      if (card.contains(document.activeElement)) player?.focus();
    };
  }, []);
  return ref;
}
