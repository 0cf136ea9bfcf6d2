import { useEffect, useEffectEvent } from 'react';
import { isBack } from '../../ui/focus';

/** For a page that has no other below it. */
export function useBackKey(goBack: () => void): void {
  const hear = useEffectEvent((event: KeyboardEvent) => {
    if (!isBack(event) || event.defaultPrevented || document.querySelector(':modal')) return;
    event.preventDefault();
    goBack();
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => hear(event);
    window.addEventListener('keyup', listen, true); // before the pages hear it
    return () => window.removeEventListener('keyup', listen, true);
  }, []);
}
