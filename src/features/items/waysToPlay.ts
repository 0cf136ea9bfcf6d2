import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import {
  type ChosenStreams,
  type PlayItems,
  type PlayItemsIntent,
  playTrailersAtom,
} from '../../playback/PlayItemsIntent';
import type { MenuAction } from '../../ui/controls/MenuAction';
import { isPlayableItem } from './isPlayableItem';

const TICKS_PER_MS = 10_000;

export interface WaysToPlay {
  /** Only of what the user has begun. */
  resume?: MenuAction;
  start: MenuAction;
  shuffle?: MenuAction;
  trailer?: MenuAction;
}

/** Every way to play an item. Play buttons and menus show them. */
export function waysToPlay(
  item: BaseItemDto,
  userData: UserItemDataDto | undefined,
  playItems: PlayItems | undefined,
  streams?: ChosenStreams,
): WaysToPlay | undefined {
  const isBook = item.type === 'book';
  if (!playItems || !isPlayableItem(item) || isBook) return undefined; // books wait for their reader
  const play = async (how: Partial<PlayItemsIntent>) => {
    await playItems({ items: [item], startIndex: 0, ...streams, ...how });
  };
  const positionMs = Math.trunc((userData?.playbackPositionTicks ?? 0) / TICKS_PER_MS);
  const isBegun = positionMs > 0;
  const playTrailers = store.get(playTrailersAtom);
  return {
    resume: isBegun
      ? { text: () => texts.resume, icon: 'play_arrow', run: () => play({ startPositionMs: positionMs }) }
      : undefined,
    start: {
      text: () => {
        if (isBook) return isBegun ? texts.startFromBeginning : texts.read;
        return isBegun ? texts.playFromTheBeginning : texts.play;
      },
      icon: isBegun ? 'skip_previous' : 'play_arrow',
      run: () => play({ startPositionMs: 0 }),
    },
    shuffle: hasSeveral(item)
      ? { text: () => texts.shuffle, icon: 'shuffle', run: () => play({ startPositionMs: 0, shuffle: true }) }
      : undefined,
    trailer:
      playTrailers && item.remoteTrailers?.length
        ? { text: () => texts.trailer, icon: 'movie', run: () => playTrailers(item) }
        : undefined,
  };
}

/** One film in random order is the same film. */
const hasSeveral = ({ type, isFolder }: BaseItemDto) => isFolder || type === 'musicArtist' || type === 'musicGenre';
