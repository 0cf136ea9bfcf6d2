import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { TICKS_PER_SECOND } from '../../common/ticks';
import { findLeftPart } from '../../playback/places/findLeftPart';

/** How long a film is that lies in several files, and how far the user has come in it. */
export function joinParts(
  parts: readonly BaseItemDto[],
  marks: readonly UserItemDataDto[],
): { runTimeTicks?: number; userData: UserItemDataDto } {
  const [first] = marks;
  if (parts.length === 1) return { runTimeTicks: parts[0]!.runTimeTicks, userData: first! };
  const lengthOf = (some: readonly BaseItemDto[]) => some.reduce((sum, { runTimeTicks = 0 }) => sum + runTimeTicks, 0);
  const runTimeTicks = lengthOf(parts);
  const { index, seconds } = findLeftPart(parts.map((part, each) => ({ ...part, userData: marks[each] })));
  const playbackPositionTicks = lengthOf(parts.slice(0, index)) + seconds * TICKS_PER_SECOND;
  return {
    runTimeTicks,
    userData: {
      ...first,
      played: marks.every(({ played }) => played),
      playbackPositionTicks,
      playedPercentage: runTimeTicks && (100 * playbackPositionTicks) / runTimeTicks,
    },
  };
}
