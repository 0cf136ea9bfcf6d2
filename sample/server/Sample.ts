import type { Library } from '../catalogue/Library';

/** The state of a running server. */
export interface Sample {
  id: string;
  name: string;
  version: string;
  /** "http://127.0.0.1:8096" */
  address: string;
  library: Library;
  users: SampleUser[];
  sessions: SampleSession[];
  /** Playlists that users have made, beside those of the library. */
  playlists: SamplePlaylist[];
  /** Items that users have deleted. */
  deletedItems: Set<string>;
  /** What a user has played and likes, by the id of the item. The library's own marks are the beginning. */
  marksOf(user: SampleUser): Map<string, Marks>;
  /** Keeps the change, and tells all devices of the user about it. */
  changeMarks(user: SampleUser, itemId: string, change: Partial<Marks>): void;
  /** Sends a message to all web sockets. */
  tellAll(type: string, data: unknown): void;
  tellUser(user: SampleUser, type: string, data: unknown): void;
}

export interface Marks {
  PlaybackPositionTicks: number;
  PlayCount: number;
  IsFavorite: boolean;
  Played: boolean;
  LastPlayedDate?: string;
}

export interface SampleUser {
  id: string;
  name: string;
  password: string;
  policy: UserPolicy;
  lastSeenAt?: string;
}

/** The rights that this server looks at. */
export interface UserPolicy {
  IsAdministrator: boolean;
  EnableContentDeletion: boolean;
  EnableContentDownloading: boolean;
  EnableAllFolders: boolean;
  /** Ids of the views that the user sees, where it isn't all. */
  EnabledFolders: string[];
  /** The highest age for which a film may be made; films without one are hidden too. */
  MaxParentalRating?: number;
}

export interface SampleSession {
  id: string;
  token: string;
  user: SampleUser;
  deviceId: string;
  deviceName: string;
  client: string;
  version: string;
}

/** @public */
export interface SamplePlaylist {
  id: string;
  name: string;
  ownerId: string;
  mediaType: string;
  /** An item can be in it more than once. */
  entries: { id: string; itemId: string }[];
}
