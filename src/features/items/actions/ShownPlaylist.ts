import type { BaseItemDto } from '../../../api/jellyfin/models';

/** The playlist that a page shows. */
export interface ShownPlaylist {
  readonly id: string;
  /** In the server's order. Those that nobody has looked at are absent. */
  readEntries(): readonly (BaseItemDto | undefined)[];
}
