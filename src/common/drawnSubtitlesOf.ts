import type { PlayerState } from '../platform/Player';

const KINDS: Record<string, 'letters' | 'pictures'> = {
  ...{ ass: 'letters', ssa: 'letters' },
  ...{ hdmv_pgs_subtitle: 'pictures', dvd_subtitle: 'pictures', dvb_subtitle: 'pictures', xsub: 'pictures' },
};

/** What the player draws into the film. All other subtitles are text, which the page shows in the user's style. */
export const drawnSubtitlesOf = (tracks: PlayerState['track-list']): 'letters' | 'pictures' | undefined =>
  KINDS[tracks.find(({ type, selected }) => type === 'sub' && selected)?.codec ?? ''];
