import type { BaseItemDto } from '../../api/jellyfin/models';
import { TICKS_PER_SECOND } from '../../common/ticks';

/**
 * Where the user has left a film that lies in several files: in the one that was played last. The server knows a place
 * for each, and after the first one it holds the film to be over.
 */
export function findLeftPart(parts: readonly BaseItemDto[]): { index: number; seconds: number } {
  const lastPlayed = (part?: BaseItemDto) => part?.userData?.lastPlayedDate ?? '';
  const index = parts.reduce((last, part, each) => (lastPlayed(part) > lastPlayed(parts[last]) ? each : last), 0);
  const { playbackPositionTicks: ticks = 0, played } = parts[index]?.userData ?? {};
  const isOver = ticks === 0 && played === true; // whereas of a part that has just begun the server keeps no place
  return isOver ? { index: 0, seconds: 0 } : { index, seconds: ticks / TICKS_PER_SECOND };
}
