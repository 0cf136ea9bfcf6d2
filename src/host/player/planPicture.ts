import { drawnSubtitlesOf } from '../../common/drawnSubtitlesOf';
import { filmSizeOf, turnOf } from '../../common/filmSizeOf';
import type { PictureFit, PlayerState, PlayerView, Size } from '../../platform/Player';

export interface PicturePlan {
  size: Size;
  drawsSubtitles: boolean;
  /** For libmpv. */
  options: Record<string, string | number | boolean>;
}

/** Names of the settings menu that ffmpeg's filter knows. */
const CURVES = new Set(['clip', 'mobius', 'reinhard', 'hable', 'gamma', 'linear']);
/** The filter's best all-round curve. */
const USUAL_CURVE = 'hable';

/** By the degrees that a film has to be turned, as phones mark it. */
const TURNS: Record<number, string> = {
  90: 'lavfi=[transpose=clock]',
  180: 'lavfi=[hflip,vflip]',
  270: 'lavfi=[transpose=cclock]',
};

/** Makes two whole pictures of one that holds two halves. Others pass, as where the server has done it already. */
const JOIN_HALVES = 'lavfi=[bwdif=deint=interlaced]';

/** What the user gets for a mode of the settings menu. */
export const findToneMapping = (mode: string): string => (mode === 'auto' || CURVES.has(mode) ? mode : USUAL_CURVE);

/** What the engine has to draw for the film that is playing, and how large. */
export function planPicture(
  state: PlayerState,
  view: PlayerView,
  toneMapping: string,
  isInterlaced = false,
): PicturePlan {
  const film = filmSizeOf(state);
  const subtitles = drawnSubtitlesOf(state['track-list']) ?? (view.isApart ? 'letters' : undefined);
  const drawsSubtitles = subtitles !== undefined;
  const vf = isInterlaced ? JOIN_HALVES : '';
  const options = { 'sub-visibility': drawsSubtitles, keepaspect: view.fit !== 'fill', 'sub-pos': 100, vf };
  if (!film) return { size: evenSize(view), drawsSubtitles, options };

  const scale = chooseScale(film, view);
  const whole = { width: film.width * scale.across, height: film.height * scale.down };
  const shown = { width: Math.min(view.width, whole.width), height: Math.min(view.height, whole.height) };
  // libmpv counts from the top of the picture. It keeps letters in what is left of that, but not pictures of them.
  const page = subtitles === 'pictures' ? whole.height : shown.height;
  const margin = (view.height - shown.height) / 2;
  const lift = (page - shown.height) / 2 + Math.max(0, view.covered * view.height - margin);
  // No black bars, and nothing larger than the film: the browser enlarges it for next to nothing. Drawn subtitles are
  // the exception, their letters would get blurred.
  const drawn = drawsSubtitles ? 1 : 1 / Math.max(1, Math.min(scale.across, scale.down));
  const { gamma } = state['video-params']!;
  const isHdr = gamma === 'pq' || gamma === 'hlg';
  const filters = [vf, TURNS[turnOf(state)], isHdr && toneMappingFilter(toneMapping, evenSize(whole, drawn))];
  return {
    size: evenSize(shown, drawn),
    drawsSubtitles,
    options: {
      ...options,
      'sub-pos': toPercent(1 + (view.subtitleShift * view.height - lift) / page),
      vf: filters.filter(Boolean).join(','),
    },
  };
}

/** Libmpv takes whole ones, and none further down than this. */
const toPercent = (share: number) => Math.min(150, Math.max(0, Math.round(share * 100)));

/** What doesn't fit into the view then is cut off. */
function chooseScale(film: Size, view: PlayerView): { across: number; down: number } {
  const across = view.width / film.width;
  const down = view.height / film.height;
  if (view.fit === 'fill') return { across, down };
  const scales: Record<Exclude<PictureFit, 'fill'>, number> = {
    contain: Math.min(across, down),
    cover: Math.max(across, down),
    fitWidth: across,
    fitHeight: down,
  };
  return { across: scales[view.fit], down: scales[view.fit] };
}

/**
 * libmpv's own "tone-mapping" has no effect where it draws into memory, and HDR films look grey. This filter does it,
 * for half a core at 1080p: hence at the size that is shown.
 */
function toneMappingFilter(mode: string, { width, height }: Size): string {
  const curve = mode === 'auto' ? USUAL_CURVE : mode;
  return (
    `lavfi=[scale=${width}:${height}:flags=fast_bilinear,zscale=t=linear:npl=100,format=gbrpf32le,zscale=p=bt709,` +
    `tonemap=${curve}:desat=0,zscale=t=bt709:m=bt709:r=tv,format=yuv420p]`
  );
}

/** Colour is stored for two by two pixels. */
const evenSize = ({ width, height }: Size, scale = 1): Size => ({
  width: even(width * scale),
  height: even(height * scale),
});
const even = (length: number) => Math.max(2, Math.round(length / 2) * 2);
