import type { BaseItemDto } from '../../api/jellyfin/models';
import { isPlayableItem } from './isPlayableItem';

/** A channel never ends, so that nobody can have seen it. */
export const isChannel = ({ type }: BaseItemDto): boolean => type === 'tvChannel' || type === 'liveTvChannel';

/** A slip on a whole library would change the marks of all its titles, and nothing could bring them back. */
export const canBeMarkedPlayed = (item: BaseItemDto): boolean =>
  isPlayableItem(item) && item.type !== 'collectionFolder' && !isChannel(item);
