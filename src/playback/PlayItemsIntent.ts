import type { BaseItemDto } from '../api/jellyfin/models';

/** What the user wants to see, hear or read. */
export interface PlayItemsIntent {
  items: readonly BaseItemDto[];
  /** The item to begin with. */
  startIndex: number;
  /** Where to begin in that item, which may still be asked for. Absent: where the user has left it. */
  startPositionMs?: number | Promise<number>;
  shuffle?: boolean;
  videoStreamIndex?: number;
  audioStreamIndex?: number;
  subtitleStreamIndex?: number;
  /** One of the item's `mediaSources`. */
  mediaSourceIndex?: number;
  /** Goes on around the only item, which was found in it. */
  playlist?: PlaylistPlace;
}

export interface PlaylistPlace {
  readonly id: string;
  /** Where the item stood in it. */
  readonly place: number;
}

/** The versions and tracks that were chosen on the item's page, and the playlist that has led there. */
export type ChosenStreams = Pick<
  PlayItemsIntent,
  'videoStreamIndex' | 'audioStreamIndex' | 'subtitleStreamIndex' | 'mediaSourceIndex' | 'playlist'
>;

/** Tells whether something plays now. */
export type PlayItems = (intent: PlayItemsIntent) => Promise<boolean>;
