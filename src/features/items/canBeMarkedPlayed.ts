import type { BaseItemDto, BaseItemKind } from '../../api/jellyfin/models';
import { isPlayableItem } from './isPlayableItem';

/** A channel never ends, so that nobody can have seen it. */
export const isChannel = ({ type }: BaseItemDto): boolean => type === 'tvChannel' || type === 'liveTvChannel';

/** No server tells whether all that these hold is played. */
const SILENT_KINDS: readonly (BaseItemKind | undefined)[] = ['musicAlbum', 'musicArtist', 'musicGenre', 'photoAlbum'];
const tellsMark = ({ type, mediaType }: BaseItemDto) =>
  !SILENT_KINDS.includes(type) && !(type === 'playlist' && mediaType === 'audio');

/**
 * Whether an item, or the files that stand for it, can be. A slip on a whole library would change the marks of all its
 * titles, and nothing could bring them back.
 */
export const canBeMarkedPlayed = (item: BaseItemDto, files: readonly BaseItemDto[] = [item]): boolean =>
  isPlayableItem(item) && item.type !== 'collectionFolder' && !isChannel(item) && files.every(tellsMark);
