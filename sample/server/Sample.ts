import type { Library } from '../catalogue/Library';
import type { Misbehaviour } from './Misbehaviour';

/** The state of a running server. */
export interface Sample {
  id: string;
  name: string;
  /** "http://127.0.0.1:8096" */
  address: string;
  /** Empty while the server is starting. */
  library: Library;
  isReady: boolean;
  misbehaviour: Misbehaviour;
  users: SampleUser[];
  sessions: SampleSession[];
  /** Names that users gave to their devices, by the id of the device. */
  deviceNames: Map<string, string>;
  /** What clients keep here, by user, client and their own name for it. */
  displayPreferences: Map<string, DisplayPreferences>;
  quickConnects: QuickConnect[];
  /** Playlists that users have made, beside those of the library. */
  playlists: SamplePlaylist[];
  /** Items that users have deleted. */
  deletedItems: Set<string>;
  /** By user and item. Ask for them with `marksOf`. */
  marks: Map<string, Map<string, Marks>>;
  /** What a user has played and likes, by the id of the item. The library's own marks are the beginning. */
  marksOf(user: SampleUser): Map<string, Marks>;
  /** Keeps the change, and tells all devices of the user about it, unless `isTold` is false. */
  changeMarks(user: SampleUser, itemId: string, change: Partial<Marks>, options?: { isTold?: boolean }): void;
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

/** A user who has signed in on a device. */
export interface SampleSession {
  /** The same for all users of the device. */
  id: string;
  token: string;
  user: SampleUser;
  deviceId: string;
  deviceName: string;
  client: string;
  version: string;
  /** Unknown until it has asked for something itself. */
  remoteAddress?: string;
  lastSeenAt: string;
  capabilities: Capabilities;
  playing?: Playing;
  lastReportAt?: string;
}

export interface Capabilities {
  PlayableMediaTypes: string[];
  SupportedCommands: string[];
  SupportsMediaControl: boolean;
  SupportsPersistentIdentifier: boolean;
}

/** What a client has told about its player. */
interface Playing {
  itemId: string;
  state: Record<string, unknown>;
  queue: unknown[];
  playlistItemId?: string;
}

export interface DisplayPreferences {
  CustomPrefs: Record<string, string | null>;
  [key: string]: unknown;
}

export interface QuickConnect {
  Authenticated: boolean;
  Secret: string;
  Code: string;
  DeviceId: string;
  DeviceName: string;
  AppName: string;
  AppVersion: string;
  DateAdded: string;
  /** Who has approved it. */
  user?: SampleUser;
}

export interface SamplePlaylist {
  id: string;
  name: string;
  /** Left out: it came with the library and is everybody's. */
  ownerId?: string;
  mediaType: string;
  /** An item can be in it more than once. Its entries are known by its id, all together. */
  entries: { itemId: string }[];
}
