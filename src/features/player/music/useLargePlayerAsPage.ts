import { useAtomValue } from 'jotai';
import { useSyncExternalStore } from 'react';
import { clientInfoAtom } from '../../../core/ClientInfo';

/** In a smaller window the player would leave too little room for the page beside it. */
const ROOM_FOR_BOTH = '(min-width: 78em)';

/** Whether the large music player takes the whole window, as it does on a television too. */
export function useLargePlayerAsPage(): boolean {
  const isTv = useAtomValue(clientInfoAtom)?.isTv ?? false;
  const hasRoom = useSyncExternalStore(onResize, () => matchMedia(ROOM_FOR_BOTH).matches);
  return isTv || !hasRoom;
}

function onResize(listener: () => void): () => void {
  const room = matchMedia(ROOM_FOR_BOTH);
  room.addEventListener('change', listener);
  return () => room.removeEventListener('change', listener);
}
