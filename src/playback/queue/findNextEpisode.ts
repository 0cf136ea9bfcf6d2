import type { BaseItemDto } from '../../api/jellyfin/models';

/**
 * Where somebody goes on who chooses a whole series or season: in the episode that they were seeing, else behind the
 * last one seen, else at the first one that is unseen. Whoever has seen them all begins anew.
 */
export function findNextEpisode(episodes: readonly BaseItemDto[]): number {
  const inOrder = leaveSpecialsAside(episodes);
  const lastSeen = inOrder.findLastIndex(({ userData }) => userData?.played);
  const firstUnseen = inOrder.find(({ userData }) => !userData?.played);
  const next = findBegunEpisode(inOrder) ?? inOrder[lastSeen + 1] ?? firstUnseen ?? inOrder[0];
  return Math.max(0, episodes.indexOf(next!));
}

/** The one that the user was seeing, unless they have seen another one to its end since then. */
export function findBegunEpisode(episodes: readonly BaseItemDto[]): BaseItemDto | undefined {
  const isBegun = ({ userData }: BaseItemDto) => (userData?.playbackPositionTicks ?? 0) > 0;
  const lastPlayed = ({ userData }: BaseItemDto) => userData?.lastPlayedDate ?? '';
  const [last] = leaveSpecialsAside(episodes)
    .filter(episode => isBegun(episode) || episode.userData?.played)
    .toReversed() // of several without a date the last one counts
    .sort((a, b) => (lastPlayed(a) < lastPlayed(b) ? 1 : lastPlayed(a) > lastPlayed(b) ? -1 : 0));
  return last && isBegun(last) ? last : undefined;
}

function leaveSpecialsAside(episodes: readonly BaseItemDto[]): readonly BaseItemDto[] {
  const others = episodes.filter(({ parentIndexNumber }) => parentIndexNumber !== 0);
  return others.length > 0 ? others : episodes;
}
