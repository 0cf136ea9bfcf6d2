import type { PlayerState, Size } from '../../platform/Player';

export type PicturePlan = { size: Size; filter: string; hasDrawnSubtitles: boolean };

/** Drawn by the engine. All other subtitles are text, which the page shows in the user's style. */
const DRAWN_SUBTITLES = new Set(['ass', 'ssa', 'hdmv_pgs_subtitle', 'dvd_subtitle', 'dvb_subtitle', 'xsub']);
/** Names of the settings menu that ffmpeg's filter knows; the others get its best all-round curve. */
const CURVES = new Set(['clip', 'mobius', 'reinhard', 'hable', 'gamma', 'linear']);

/** By the degrees that a film has to be turned, as phones mark it. */
const TURNS: Record<number, string> = {
  90: 'lavfi=[transpose=clock]',
  180: 'lavfi=[hflip,vflip]',
  270: 'lavfi=[transpose=cclock]',
};

/** What the engine has to draw for the film that is playing, and how large. */
export function planPicture(state: PlayerState, view: Size, toneMapping: string): PicturePlan {
  const track = state['track-list'].find(({ type, selected }) => type === 'video' && selected);
  const turn = track?.['demux-rotation'] ?? 0;
  const film = turn % 180 === 0 ? state['video-params'] : layDown(state['video-params']);
  const subtitle = state['track-list'].find(({ type, selected }) => type === 'sub' && selected);
  const hasDrawnSubtitles = DRAWN_SUBTITLES.has(subtitle?.codec ?? '');
  if (!film?.dw || !film.dh) return { size: evenSize(view.width, view.height), filter: '', hasDrawnSubtitles };

  // No black bars, and nothing larger than the film: the browser enlarges it for next to nothing. Drawn subtitles are
  // the exception, their letters would get blurred.
  const largest = hasDrawnSubtitles ? Infinity : 1;
  const scale = Math.min(largest, view.width / film.dw, view.height / film.dh);
  const size = evenSize(film.dw * scale, film.dh * scale);
  const isHdr = film.gamma === 'pq' || film.gamma === 'hlg';
  const filters = [TURNS[turn], isHdr && toneMappingFilter(toneMapping, size)];
  return { size, hasDrawnSubtitles, filter: filters.filter(Boolean).join(',') };
}

const layDown = (film: PlayerState['video-params']) => film && { ...film, dw: film.dh, dh: film.dw };

/**
 * libmpv's own "tone-mapping" has no effect where it draws into memory, and HDR films look grey. This filter does it,
 * for half a core at 1080p: hence at the size that is shown.
 */
function toneMappingFilter(mode: string, { width, height }: Size): string {
  const curve = CURVES.has(mode) ? mode : 'hable';
  return (
    `lavfi=[scale=${width}:${height}:flags=fast_bilinear,zscale=t=linear:npl=100,format=gbrpf32le,zscale=p=bt709,` +
    `tonemap=${curve}:desat=0,zscale=t=bt709:m=bt709:r=tv,format=yuv420p]`
  );
}

/** Colour is stored for two by two pixels. */
const evenSize = (width: number, height: number): Size => ({ width: even(width), height: even(height) });
const even = (length: number) => Math.max(2, Math.round(length / 2) * 2);
