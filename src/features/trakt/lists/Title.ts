import type { BaseItemDto } from '../../../api/jellyfin/models';

export type MediaType = 'movie' | 'show';
export type Category = 'trending' | 'recommended' | 'anticipated' | 'popular';

/** A film or series that Trakt lists. */
export interface Title {
  mediaType: MediaType;
  name: string;
  year?: number;
  /** Its number in the film database. */
  tmdbId?: number;
  /** The same one in the user's library. */
  inLibrary?: BaseItemDto;
}
