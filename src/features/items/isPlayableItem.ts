import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';

const PLAYABLE_KINDS: readonly (BaseItemKind | undefined)[] = [
  'audio',
  'audioBook',
  'boxSet',
  'book',
  'episode',
  'movie',
  'musicAlbum',
  'musicArtist',
  'musicGenre',
  'musicVideo',
  'playlist',
  'season',
  'series',
  'trailer',
  'video',
];

/** Of a folder, what it holds is played. */
export function isPlayableItem({ type, mediaType, isFolder = false }: BaseItemDto): boolean {
  const isMedia = mediaType === 'video' || mediaType === 'audio' || mediaType === 'book';
  return PLAYABLE_KINDS.includes(type) || isMedia || isFolder;
}
