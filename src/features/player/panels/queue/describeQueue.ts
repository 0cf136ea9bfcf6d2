import type { BaseItemDto } from '../../../../api/jellyfin/models';
import { texts } from '../../../../l10n';
import { currentEntryOf, type PlaybackState } from '../../../../playback/PlaybackState';

/** Where what plays came from. */
export function describeSource(state: PlaybackState): string {
  const { playbackInitMode, initiator } = state;
  if (playbackInitMode === 'Shuffle') return texts.shufflePlayback;
  if (!initiator?.name || !isPartOf(currentEntryOf(state)?.item, initiator)) return texts.playingFromQueue;
  return playbackInitMode === 'ShuffleItem'
    ? texts.playingInShuffle(initiator.name)
    : texts.playingFrom(initiator.name);
}

/** Other titles may have joined the queue since. */
function isPartOf(item: BaseItemDto | undefined, { id, type }: BaseItemDto): boolean {
  if (!item) return false;
  if (type === 'playlist') return item.playlistItemId !== undefined;
  return [item.albumId, item.seasonId, item.seriesId, item.parentId].includes(id);
}

/** How long it takes until all has been played that waits behind the current entry. */
export const measureRest = ({ queue, currentItemIndex = -1 }: PlaybackState): number =>
  queue.slice(currentItemIndex + 1).reduce((sum, { durationSeconds }) => sum + durationSeconds, 0);

export const countEntries = ({ queue }: PlaybackState): string =>
  queue.some(({ isVideo }) => isVideo) ? texts.queueLength(queue.length) : texts.trackCount(queue.length);
