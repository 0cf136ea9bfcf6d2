export interface Library {
  /** In full, as the server answers with every field asked for; frozen. User marks live elsewhere. */
  views: Item[];
  items: Item[];
  artists: Item[];
  people: Item[];
  genres: Item[];
  studios: Item[];
  /** What the answers don't tell, by the id of the item. */
  extras: Record<string, ItemExtras>;
}

export interface Item {
  Id: string;
  Name: string;
  Type: string;
  ParentId?: string;
  [field: string]: unknown;
}

export interface ItemExtras {
  /** Picture files by kind ("Primary", "Backdrop", "Logo", "Thumb"), in the order of their index. */
  images?: Record<string, string[]>;
  lyrics?: { Text: string; Start?: number }[];
  segments?: { Type: 'Intro' | 'Outro'; StartTicks: number; EndTicks: number }[];
  /** Ids of what a collection or playlist holds, in its order. */
  members?: string[];
  /** Ids of the further parts. */
  parts?: string[];
  /** Ids of the trailers that lie beside the film. */
  trailers?: string[];
  /** Ids of what is played before. */
  intros?: string[];
  /** Folder of the tile pictures. */
  trickplay?: string;
}
