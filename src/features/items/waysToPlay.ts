import type { BaseItemDto, BaseItemKind, CollectionType, UserItemDataDto } from '../../api/jellyfin/models';
import { TICKS_PER_MS } from '../../common/ticks';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import type { ChosenStreams, PlayItemsIntent } from '../../playback/PlayItemsIntent';
import { addPlaceHere } from '../../playback/places/addPlaceHere';
import { playback } from '../../playback/playback';
import { playingItemAtom } from '../../playback/playingItemAtom';
import { askMarks } from '../../session/userData';
import type { MenuAction } from '../../ui/controls/MenuAction';
import { isPlayableItem } from './isPlayableItem';
import { playTextOf } from './playTextOf';

/** In these kinds and libraries there is nothing to see or to hear, or it has to be chosen. */
const SILENT_KINDS: readonly (BaseItemKind | undefined)[] = ['photo', 'photoAlbum'];
const SILENT_LIBRARIES: readonly (CollectionType | undefined)[] = ['books', 'livetv', 'photos', 'playlists'];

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
  streams?: ChosenStreams,
): WaysToPlay | undefined {
  if (!isPlayableItem(item)) return undefined;
  if (SILENT_KINDS.includes(item.type) || SILENT_LIBRARIES.includes(item.collectionType)) return undefined;
  const play = async (how: Partial<PlayItemsIntent>) => {
    await playback.playItems({ items: [item], startIndex: 0, ...streams, ...how });
  };
  const isBegun = (userData?.playbackPositionTicks ?? 0) >= TICKS_PER_MS;
  // The player knows best in which of its files a film was left: a card tells of the first one only.
  const hasParts = (item.partCount ?? 1) > 1;
  return {
    resume: isBegun
      ? {
          text: () => texts.resume,
          icon: 'play_arrow',
          run: () => play({ startPositionMs: hasParts ? undefined : askPositionMs(item) }),
        }
      : undefined,
    start: {
      text: () => {
        if (!isBegun) return playTextOf(item);
        return item.type === 'book' ? texts.startFromBeginning : texts.playFromTheBeginning;
      },
      icon: isBegun ? 'skip_previous' : 'play_arrow',
      run: () => play({ startPositionMs: hasParts && !isBegun ? undefined : 0 }),
    },
    shuffle: hasSeveral(item)
      ? { text: () => texts.shuffle, icon: 'shuffle', run: () => play({ startPositionMs: 0, shuffle: true }) }
      : undefined,
    trailer:
      item.localTrailerCount || item.remoteTrailers?.length
        ? { text: () => texts.trailer, icon: 'movie', run: () => findTrailers(item) }
        : undefined,
  };
}

/** One film in random order is the same film. */
const hasSeveral = ({ type, isFolder }: BaseItemDto) => isFolder || type === 'musicArtist' || type === 'musicGenre';

async function askPositionMs(item: BaseItemDto): Promise<number> {
  const isPlaying = store.get(playingItemAtom)?.id === item.id && store.get(playback.stateAtom).status === 'Playing';
  if (isPlaying) return Math.trunc(playback.readSeconds() * 1000); // the server hears only now and then how far it is
  const { playbackPositionTicks = 0 } = addPlaceHere(item, await askMarks(item));
  return Math.trunc(playbackPositionTicks / TICKS_PER_MS);
}

async function findTrailers(item: BaseItemDto): Promise<void> {
  const { playTrailers } = await import('../../playback/trailers/playTrailers');
  await playTrailers(item);
}
