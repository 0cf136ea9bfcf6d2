import type { BaseItemDto } from '../../api/jellyfin/models';

/** Where somebody goes on who chooses a whole series or season: behind the last episode seen, else at the first one. */
export function findNextEpisode(episodes: readonly BaseItemDto[]): number {
  const hasOthers = episodes.some(({ parentIndexNumber }) => parentIndexNumber !== 0);
  const isInOrder = ({ parentIndexNumber }: BaseItemDto) => parentIndexNumber !== 0 || !hasOthers; // specials stand aside
  const lastSeen = episodes.findLastIndex(episode => isInOrder(episode) && episode.userData?.played);
  const next = episodes.findIndex((episode, index) => index > lastSeen && isInOrder(episode));
  return Math.max(0, next === -1 ? episodes.findIndex(isInOrder) : next);
}
