import type { BaseItemDto } from '../../api/jellyfin/models';

/** Where somebody goes on who chooses a whole series: behind the last episode seen, else at the first one. */
export function findNextEpisode(episodes: readonly BaseItemDto[]): number {
  const isSpecial = ({ parentIndexNumber }: BaseItemDto) => parentIndexNumber === 0;
  const lastSeen = episodes.findLastIndex(episode => !isSpecial(episode) && episode.userData?.played);
  const next = episodes.findIndex((episode, index) => index > lastSeen && !isSpecial(episode));
  return Math.max(0, next === -1 ? episodes.findIndex(episode => !isSpecial(episode)) : next);
}
