import type { Item } from './Library';

/** An item of the library, with the fields that questions look at. */
export interface Title extends Item {
  SortName?: string;
  IsFolder?: boolean;
  MediaType?: string;
  CollectionType?: string;
  Status?: string;
  LocationType?: string;
  DateCreated?: string;
  DateLastMediaAdded?: string;
  PremiereDate?: string;
  ProductionYear?: number;
  OfficialRating?: string;
  CommunityRating?: number;
  CriticRating?: number;
  RunTimeTicks?: number;
  IndexNumber?: number;
  ParentIndexNumber?: number;
  Overview?: string;
  Width?: number;
  Height?: number;
  VideoType?: string;
  Video3DFormat?: string;
  HasSubtitles?: boolean;
  LocalTrailerCount?: number;
  RemoteTrailers?: unknown[];
  SpecialFeatureCount?: number;
  Tags?: string[];
  Genres?: string[];
  GenreItems?: Named[];
  Studios?: Named[];
  People?: Person[];
  Artists?: string[];
  ArtistItems?: Named[];
  AlbumArtist?: string;
  AlbumArtists?: Named[];
  Album?: string;
  AlbumId?: string;
  SeriesName?: string;
  SeriesId?: string;
  SeasonId?: string;
  ProviderIds?: Record<string, string>;
  MediaStreams?: Stream[];
  ImageTags?: Record<string, string>;
  BackdropImageTags?: string[];
  ParentBackdropItemId?: string;
  ParentBackdropImageTags?: string[];
  PrimaryImageAspectRatio?: number;
  CanDelete?: boolean;
  CanDownload?: boolean;
  UserData?: { Key?: string };
}

export interface Named {
  Name: string;
  Id: string;
}

interface Person extends Named {
  /** "Actor", "Director" */
  Type: string;
}

interface Stream {
  Type: string;
  Language?: string;
  LocalizedLanguage?: string;
}
