import type { PlayerState } from '../platform/Player';

const DRAWN = new Set(['ass', 'ssa', 'hdmv_pgs_subtitle', 'dvd_subtitle', 'dvb_subtitle', 'xsub']);

/** The player draws them into the picture. All other subtitles are text, which the page shows in the user's style. */
export const hasDrawnSubtitles = (tracks: PlayerState['track-list']): boolean =>
  tracks.some(({ type, selected, codec = '' }) => type === 'sub' && selected && DRAWN.has(codec));
