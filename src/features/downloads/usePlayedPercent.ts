import type { BaseItemDto } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import { useDownload } from '../../downloads/useDownload';
import { findPlace } from '../../playback/queue/findPlace';
import { useUserData } from '../../session/userData';

/** How far it was seen, also where the server hasn't heard of it yet. */
export function usePlayedPercent(item: BaseItemDto): number | undefined {
  const { playedPercentage } = useUserData(item);
  const isBegun = useDownload(item.id ?? '')?.places !== undefined;
  const isKnown = isBegun && item.runTimeTicks;
  return isKnown ? (100_000 * findPlace(item)) / ticksToMilliseconds(item.runTimeTicks!) : playedPercentage;
}
