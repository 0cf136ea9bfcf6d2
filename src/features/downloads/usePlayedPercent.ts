import type { BaseItemDto } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import { useDownload } from '../../downloads/useDownload';
import { findPlace } from '../../playback/places/findPlace';
import { useUserData } from '../../session/userData';

/** How far it was seen, also where the server hasn't heard of it yet. */
export function usePlayedPercent(item: BaseItemDto): number | undefined {
  const { versionOf = item.id, places } = useDownload(item.id) ?? {};
  const film = { ...item, id: versionOf };
  const { playedPercentage } = useUserData(film);
  const isKnown = places !== undefined && item.runTimeTicks;
  return isKnown ? (100_000 * findPlace(film)) / ticksToMilliseconds(item.runTimeTicks!) : playedPercentage;
}
