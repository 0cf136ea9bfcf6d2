import type { BaseItemDto } from '../../api/jellyfin/models';

const TICKS_PER_SECOND = 10_000_000;

/**
 * Where the user has left a film that lies in several files: in the one that was played last. The server knows a place
 * for each, and after the first one it holds the film to be over.
 */
export function findLeftPart(parts: readonly BaseItemDto[]): { index: number; seconds: number } {
  const lastPlayed = (part?: BaseItemDto) => part?.userData?.lastPlayedDate ?? '';
  const index = parts.reduce((last, part, each) => (lastPlayed(part) > lastPlayed(parts[last]) ? each : last), 0);
  const ticks = parts[index]?.userData?.playbackPositionTicks ?? 0;
  return ticks > 0 ? { index, seconds: ticks / TICKS_PER_SECOND } : { index: 0, seconds: 0 };
}
