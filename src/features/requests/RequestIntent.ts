import type { BaseItemDto } from '../../api/jellyfin/models';

/** What a user wants the library to have. */
export interface RequestIntent {
  /** Absent: only the film database's number is known, which a film and a series may share. */
  kind?: 'movie' | 'series';
  tmdbId: number;
  /** Chosen already when the sheet opens. */
  seasons: readonly number[];
  /** The page below shows already what the title is about. */
  skipDetails: boolean;
  /** What the library has of it. */
  item?: BaseItemDto;
}
