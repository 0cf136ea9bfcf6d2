import type { UserItemDataDto } from '../api/jellyfin/models';
import type { DownloadPlace } from '../platform/Downloads';

/** Whose place of an item is the newer one. Nobody's where both know the same, or nothing. */
export function comparePlaces(
  here: Omit<DownloadPlace, 'userId'> | undefined,
  { playbackPositionTicks = 0, lastPlayedDate }: UserItemDataDto,
): 'here' | 'server' | undefined {
  const playedAtMs = lastPlayedDate ? Date.parse(lastPlayedDate) : 0;
  if (!here) return playedAtMs > 0 || playbackPositionTicks > 0 ? 'server' : undefined;
  if (here.isTold) return here.positionTicks === playbackPositionTicks ? undefined : 'server';
  return here.leftAtMs < playedAtMs ? 'server' : 'here';
}
