import { useAtomValue } from 'jotai';
import { useSyncExternalStore } from 'react';
import { clientInfoAtom } from '../../../core/ClientInfo';

/** Beside a page, the player leaves no room for it in a smaller window. */
const roomForBoth = matchMedia('(min-width: 1250px)');

/** Whether the large music player takes the whole window, as it does on a television too. */
export function useLargePlayerAsPage(): boolean {
  const isTv = useAtomValue(clientInfoAtom)?.isTv ?? false;
  const hasRoom = useSyncExternalStore(onResize, () => roomForBoth.matches);
  return isTv || !hasRoom;
}

function onResize(listener: () => void): () => void {
  roomForBoth.addEventListener('change', listener);
  return () => roomForBoth.removeEventListener('change', listener);
}
