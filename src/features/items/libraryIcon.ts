import type { IconName } from '../../ui/Icon';

const ICONS: Record<string, IconName> = {
  movies: 'movie',
  music: 'music_note',
  photos: 'photo_library',
  livetv: 'live_tv',
  tvshows: 'tv',
  homevideos: 'videocam',
  boxsets: 'video_library',
  musicvideos: 'music_video',
  books: 'menu_book',
  playlists: 'queue_music',
};

/** For what a library holds. */
export function libraryIcon(collectionType = ''): IconName {
  return Object.hasOwn(ICONS, collectionType) ? ICONS[collectionType]! : 'folder';
}
