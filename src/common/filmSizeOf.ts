import type { PlayerState, Size } from '../platform/Player';

/** The film as it is seen. Phones lay theirs on the side, and say how far they have to be turned. */
export function filmSizeOf(state: Pick<PlayerState, 'track-list' | 'video-params'>): Size | undefined {
  const { dw, dh } = state['video-params'] ?? {};
  if (!dw || !dh) return undefined;
  return turnOf(state) % 180 === 0 ? { width: dw, height: dh } : { width: dh, height: dw };
}

/** In degrees. */
export const turnOf = ({ 'track-list': tracks }: Pick<PlayerState, 'track-list'>): number =>
  tracks.find(({ type, selected }) => type === 'video' && selected)?.['demux-rotation'] ?? 0;
