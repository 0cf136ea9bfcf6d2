import type { BaseItemKind } from '../../api/jellyfin/models';
import type { IconName } from '../../ui/Icon';

const ICONS: Partial<Record<BaseItemKind, IconName>> = {
  audio: 'music_note',
  audioBook: 'menu_book',
  book: 'menu_book',
  boxSet: 'video_library',
  collectionFolder: 'folder',
  episode: 'tv',
  folder: 'folder',
  movie: 'movie',
  musicAlbum: 'music_note',
  musicArtist: 'person',
  musicVideo: 'music_video',
  person: 'person',
  photoAlbum: 'photo_library',
  playlist: 'queue_music',
  season: 'tv',
  series: 'tv',
  trailer: 'movie',
  tvChannel: 'live_tv',
  video: 'movie',
};

/** What stands in the place of a missing picture. */
export const iconOf = (kind?: BaseItemKind): IconName | undefined => kind && ICONS[kind];
