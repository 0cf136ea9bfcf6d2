import type { BaseItemDto } from '../../api/jellyfin/models';
import { useUserData } from '../../session/userData';
import { useDownload } from './useDownload';

/** How far it was seen, also where the server hasn't heard of it yet. */
export function usePlayedPercent(item: BaseItemDto): number | undefined {
  const { playedPercentage } = useUserData(item);
  const place = useDownload(item.id ?? '')?.place;
  return place && item.runTimeTicks ? (100 * place.positionTicks) / item.runTimeTicks : playedPercentage;
}
