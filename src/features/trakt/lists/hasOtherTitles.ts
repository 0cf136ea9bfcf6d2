import type { LibraryUpdateInfo } from '../../../api/jellyfin/models';

/** Whether what Trakt lists may be in the library now, or no longer. */
export const hasOtherTitles = ({ itemsAdded = [], itemsRemoved = [] }: LibraryUpdateInfo): boolean =>
  itemsAdded.length + itemsRemoved.length > 0;
