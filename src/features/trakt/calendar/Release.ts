import type { PictureSource } from '../../../ui/cards';

/** An episode that comes out. */
export interface Release {
  /** Tells releases apart. */
  key: string;
  seriesName: string;
  /** In which the series began. */
  year?: number;
  /** The film database's number of the series. */
  tmdbId?: number;
  season: number;
  episode: number;
  /** A wide one of the series. */
  picture?: PictureSource;
}

/** By the date that the user's clock shows then: "2024-03-07". */
export type ReleasesByDay = ReadonlyMap<string, readonly Release[]>;
