import type { BaseItemDto } from '../api/jellyfin/models';
import { downloadNewsAtom, store } from '../core/host';
import { ticksToMilliseconds } from '../ui/ticksToMilliseconds';

/** Where somebody has left a download, in seconds. */
export async function findPlace({ id = '', userData }: BaseItemDto): Promise<number> {
  const place = store.get(downloadNewsAtom).get(id)?.place;
  return ticksToMilliseconds(place?.positionTicks ?? userData?.playbackPositionTicks ?? 0) / 1000;
}
