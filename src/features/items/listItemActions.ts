import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { buildItemRoute } from '../../pages/buildItemRoute';
import type { ChosenStreams } from '../../playback/PlayItemsIntent';
import { toggleFavourite, togglePlayed } from '../../session/userData';
import type { MenuAction, MenuEntry } from '../../ui/controls/MenuAction';
import type { PageStack } from '../../ui/PageStack';
import { listDownloadActions } from './actions/listDownloadActions';
import { listQueueActions } from './actions/listQueueActions';
import { listServerActions } from './actions/listServerActions';
import type { ShownPlaylist } from './actions/ShownPlaylist';
import { buildAlbumRoute } from './buildAlbumRoute';
import { canBeMarkedPlayed } from './canBeMarkedPlayed';
import { waysToPlay } from './waysToPlay';

interface Surroundings {
  userData: UserItemDataDto;
  pages: PageStack;
  /** Of a film that lies in several, with itself. Of an album whose page is open, its songs. */
  files?: readonly BaseItemDto[];
  /** Those that come with it when it is downloaded, where they are known. */
  downloads?: readonly BaseItemDto[];
  /** The one that is downloaded, where there are several. */
  version?: BaseItemDto;
  /** What the user has chosen to play of it. */
  streams?: ChosenStreams;
  /** The playlist in which it is shown. */
  playlist?: ShownPlaylist;
  /** The player shows it: playing it once more would take the queue away. */
  isInPlayer?: boolean;
}

/** All that can be done with an item, for every menu of it. */
export function listItemActions(item: BaseItemDto, surroundings: Surroundings): MenuEntry[] {
  const { userData, pages, files, version = item, downloads, streams, playlist, isInPlayer } = surroundings;
  const { resume, start, shuffle, trailer } = waysToPlay(item, userData, streams) ?? {};
  const groups = [
    isInPlayer ? [] : [resume, start, shuffle, trailer],
    start ? listQueueActions(item, version === item ? undefined : { mediaSourceIndex: streams?.mediaSourceIndex }) : [],
    [
      favouriteAction(item, userData),
      canBeMarkedPlayed(item, files) ? playedAction(item, userData, files) : undefined,
      ...listDownloadActions(version, downloads),
    ],
    listServerActions(item, pages, playlist).filter(({ isAvailable }) => isAvailable?.() ?? true),
    listPlaces(item).map(({ to, ...place }) => ({
      ...place,
      isAvailable: () => !pages.isAt(to),
      run: () => pages.navigateToRoute(to),
    })),
  ];
  return groups
    .map(group => group.filter(action => action !== undefined))
    .filter(group => group.length > 0)
    .flatMap((group, index): MenuEntry[] => (index ? ['line', ...group] : group));
}

export const favouriteAction = (item: BaseItemDto, { isFavorite }: UserItemDataDto): MenuAction => ({
  text: () => (isFavorite ? texts.removeFromFavorite : texts.markAsFavorite),
  icon: 'favorite',
  run: () => toggleFavourite(item),
});

export const playedAction = (
  item: BaseItemDto,
  { played }: UserItemDataDto,
  files: readonly BaseItemDto[] = [item],
): MenuAction => ({
  text: () => playedText(item, played),
  icon: 'check',
  async run() {
    await Promise.all(files.map(file => togglePlayed(file, !played)));
  },
});

const HEARD_KINDS: readonly BaseItemDto['type'][] = ['audio', 'audioBook', 'musicAlbum', 'musicArtist', 'musicGenre'];

/** In English all is played. Other languages watch a film, but hear a song and read a book. */
function playedText({ type, mediaType }: BaseItemDto, isPlayed = false): string {
  if (type === 'book' || mediaType === 'book') return isPlayed ? texts.markAsUnread : texts.markAsRead;
  if (HEARD_KINDS.includes(type) || mediaType === 'audio') return isPlayed ? texts.markAsUnheard : texts.markAsHeard;
  return isPlayed ? texts.markAsUnplayed : texts.markAsPlayed;
}

/** The pages that an item belongs to. */
function listPlaces({ type, seriesId, seasonId, parentIndexNumber, albumId, ...item }: BaseItemDto) {
  const { albumArtists = [], artistItems = [] } = item;
  // The songs of a sampler have singers of their own, and the album lists them all.
  const [artist] = type === 'musicAlbum' ? [...albumArtists, ...artistItems] : [...artistItems, ...albumArtists];
  const places: (Pick<MenuAction, 'text' | 'icon'> & { to: string })[] = [];
  if (seriesId)
    places.push({ text: () => texts.goToSeries, icon: 'tv', to: buildItemRoute({ id: seriesId }, 'series') });
  if (seriesId && seasonId) {
    const season = { id: seasonId, seriesId, indexNumber: parentIndexNumber };
    places.push({ text: () => texts.goToSeason, icon: 'video_library', to: buildItemRoute(season, 'season') });
  }
  if (albumId) places.push({ text: () => texts.goToAlbum, icon: 'music_note', to: buildAlbumRoute({ type, albumId }) });
  if (artist?.id)
    places.push({ text: () => texts.goToArtist, icon: 'person', to: buildItemRoute(artist, 'musicArtist') });
  return places;
}
