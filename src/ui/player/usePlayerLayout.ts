import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';

/** With what a player is used: fingers, a mouse and a keyboard, or the arrow keys of a remote control. */
export type PlayerLayout = 'touch' | 'pointer' | 'tv';

export function usePlayerLayout(): PlayerLayout {
  const { isTv = false, isDesktop = true, isXrHeadset = false } = useAtomValue(clientInfoAtom) ?? {};
  if (isTv) return 'tv';
  return isDesktop || isXrHeadset ? 'pointer' : 'touch';
}
