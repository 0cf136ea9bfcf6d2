import { bool, int, list, required, text } from '../../../records';
import { binary } from '../../binary';
import { operation, usually } from '../../operation';
import {
  AuthenticateUserByName,
  AuthenticationResult,
  BaseItemDto,
  BaseItemDtoQueryResult,
  BaseItemKind,
  BrandingOptions,
  ClientCapabilitiesDto,
  CreatePlaylistDto,
  DeviceInfoDtoQueryResult,
  DeviceOptionsDto,
  ImageType,
  ItemFields,
  ItemFilter,
  ItemSortBy,
  LocationType,
  LyricDto,
  MediaSegmentDtoQueryResult,
  MediaType,
  MetadataRefreshMode,
  PlaybackInfoDto,
  PlaybackInfoResponse,
  PlaybackProgressInfo,
  PlaybackStartInfo,
  PlaybackStopInfo,
  PlaylistCreationResult,
  PlaylistDto,
  QueryFilters,
  QuickConnectDto,
  QuickConnectResult,
  RecommendationDto,
  SessionInfoDto,
  SortOrder,
  SystemInfo,
  UpdatePlaylistDto,
  UpdateUserItemDataDto,
  UserDto,
  UserItemDataDto,
  VideoType,
} from '../models';
import { asItCame } from './asItCame';

import { publicInfo } from './publicInfo';

const ofUser = { userId: required(text) };
const named = {
  startIndex: int,
  limit: int,
  parentId: required(text),
  userId: text,
  enableImages: true,
  enableTotalRecordCount: true,
};

/** All that the app asks a media server. A plain value in a query is always sent as it stands. */
export const operations = {
  // The server
  getPublicSystemInfo: operation('GET /System/Info/Public', { isPublic: true, stored: 'never', answer: publicInfo }),
  getSystemInfo: operation('GET /System/Info', { stored: 'never', answer: SystemInfo }),
  getBranding: operation('GET /Branding/Configuration', { isPublic: true, answer: BrandingOptions }),
  refreshLibraries: operation('POST /Library/Refresh'),

  // The server's devices. Only for administrators
  getDevices: operation('GET /Devices', { stored: 'never', answer: DeviceInfoDtoQueryResult }),
  getDeviceOptions: operation('GET /Devices/Options', {
    stored: 'never',
    query: { id: required(text) },
    answer: DeviceOptionsDto,
  }),
  updateDeviceOptions: operation('POST /Devices/Options', { query: { id: required(text) }, body: DeviceOptionsDto }),
  deleteDevice: operation('DELETE /Devices', { query: { id: required(list(text)) } }),

  // Signing in
  authenticateUserByName: operation('POST /Users/AuthenticateByName', {
    isPublic: true,
    body: AuthenticateUserByName,
    answer: AuthenticationResult,
  }),
  isQuickConnectEnabled: operation('GET /QuickConnect/Enabled', { isPublic: true, stored: 'never', answer: bool }),
  initiateQuickConnect: operation('POST /QuickConnect/Initiate', { isPublic: true, answer: QuickConnectResult }),
  getQuickConnectState: operation('GET /QuickConnect/Connect', {
    isPublic: true,
    stored: 'never',
    query: { secret: required(text) },
    answer: QuickConnectResult,
  }),
  authenticateWithQuickConnect: operation('POST /Users/AuthenticateWithQuickConnect', {
    isPublic: true,
    body: QuickConnectDto,
    answer: AuthenticationResult,
  }),

  // The user and this device
  getDisplayPreferences: operation('GET /DisplayPreferences/clientSettings', {
    stored: 'never',
    query: { ...ofUser, client: 'Quorvin' },
    answer: asItCame,
  }),
  /** Replaces all that is there, so what was read comes back whole, with what this app doesn't know. */
  updateDisplayPreferences: operation('POST /DisplayPreferences/clientSettings', {
    query: { ...ofUser, client: 'Quorvin' },
    body: asItCame,
  }),
  getCurrentUser: operation('GET /Users/Me', { answer: UserDto }),
  getSessions: operation('GET /Sessions', { stored: 'never', query: { deviceId: text }, answer: list(SessionInfoDto) }),
  postFullCapabilities: operation('POST /Sessions/Capabilities/Full', { body: ClientCapabilitiesDto }),

  // Items
  getItems: operation('GET /Items', {
    query: {
      userId: text,
      hasThemeSong: bool,
      hasThemeVideo: bool,
      hasSubtitles: bool,
      hasSpecialFeature: bool,
      hasTrailer: bool,
      isHd: bool,
      is4K: bool,
      excludeLocationTypes: list(LocationType),
      startIndex: int,
      limit: int,
      recursive: bool,
      searchTerm: text,
      sortOrder: list(SortOrder),
      parentId: text,
      fields: list(ItemFields),
      includeItemTypes: list(BaseItemKind),
      mediaTypes: list(MediaType),
      filters: list(ItemFilter),
      sortBy: list(ItemSortBy),
      officialRatings: list(text),
      years: list(int),
      enableImageTypes: list(ImageType),
      personIds: list(text),
      personTypes: list(text),
      artistIds: list(text),
      albumArtistIds: list(text),
      ids: list(text),
      collapseBoxSetItems: bool,
      is3D: bool,
      videoTypes: list(VideoType),
      genreIds: list(text),
      enableTotalRecordCount: usually(bool, true),
      enableImages: true,
    },
    answer: BaseItemDtoQueryResult,
  }),
  getItem: operation('GET /Items/{itemId}', { query: ofUser, answer: BaseItemDto }),
  deleteItem: operation('DELETE /Items/{itemId}'),
  getSimilarItems: operation('GET /Items/{itemId}/Similar', {
    query: { excludeArtistIds: list(text), userId: text, limit: required(int), fields: list(ItemFields) },
    answer: BaseItemDtoQueryResult,
  }),
  getQueryFilters: operation('GET /Items/Filters2', {
    query: { userId: text, parentId: text, includeItemTypes: list(BaseItemKind), recursive: true },
    answer: QueryFilters,
  }),

  refreshItem: operation('POST /Items/{itemId}/Refresh', {
    query: {
      metadataRefreshMode: required(MetadataRefreshMode),
      imageRefreshMode: required(MetadataRefreshMode),
      replaceAllMetadata: required(bool),
      replaceAllImages: required(bool),
    },
  }),

  // Playing
  getPlaybackInfo: operation('POST /Items/{itemId}/PlaybackInfo', {
    body: PlaybackInfoDto,
    answer: PlaybackInfoResponse,
  }),
  getIntros: operation('GET /Items/{itemId}/Intros', { query: { userId: text }, answer: BaseItemDtoQueryResult }),
  getLocalTrailers: operation('GET /Items/{itemId}/LocalTrailers', {
    query: { userId: text },
    answer: list(BaseItemDto),
  }),
  getAdditionalParts: operation('GET /Videos/{itemId}/AdditionalParts', {
    query: { userId: text },
    answer: BaseItemDtoQueryResult,
  }),
  getThumbnails: operation('GET /Videos/{itemId}/Trickplay/{width}/{index}.jpg', {
    stored: 'once',
    query: { mediaSourceId: text },
    answer: binary,
  }),
  getMediaSegments: operation('GET /MediaSegments/{itemId}', { answer: MediaSegmentDtoQueryResult }),
  getInstantMix: operation('GET /Items/{itemId}/InstantMix', {
    query: { userId: text, limit: required(int), fields: list(ItemFields) },
    answer: BaseItemDtoQueryResult,
  }),
  reportPlaybackStart: operation('POST /Sessions/Playing', { body: PlaybackStartInfo }),
  reportPlaybackProgress: operation('POST /Sessions/Playing/Progress', { body: PlaybackProgressInfo }),
  reportPlaybackStopped: operation('POST /Sessions/Playing/Stopped', { body: PlaybackStopInfo }),
  endEncoding: operation('DELETE /Videos/ActiveEncodings', {
    query: { deviceId: required(text), playSessionId: required(text) },
  }),
  closeLiveStream: operation('POST /LiveStreams/Close', { query: { liveStreamId: required(text) } }),

  // Playlists
  createPlaylist: operation('POST /Playlists', { body: CreatePlaylistDto, answer: PlaylistCreationResult }),
  getPlaylist: operation('GET /Playlists/{playlistId}', { stored: 'never', answer: PlaylistDto }),
  updatePlaylist: operation('POST /Playlists/{playlistId}', { body: UpdatePlaylistDto }),
  /** In the order that its owner has given it, which no other question keeps. */
  getPlaylistItems: operation('GET /Playlists/{playlistId}/Items', {
    query: { userId: text, startIndex: int, limit: required(int), fields: list(ItemFields), enableImages: true },
    answer: BaseItemDtoQueryResult,
  }),
  addToPlaylist: operation('POST /Playlists/{playlistId}/Items', {
    query: { ids: required(list(text)), userId: required(text) },
  }),
  removeFromPlaylist: operation('DELETE /Playlists/{playlistId}/Items', { query: { entryIds: required(list(text)) } }),

  // Marks
  markFavorite: operation('POST /UserFavoriteItems/{itemId}', { query: ofUser, answer: UserItemDataDto }),
  unmarkFavorite: operation('DELETE /UserFavoriteItems/{itemId}', { query: ofUser, answer: UserItemDataDto }),
  markPlayed: operation('POST /UserPlayedItems/{itemId}', { query: ofUser, answer: UserItemDataDto }),
  unmarkPlayed: operation('DELETE /UserPlayedItems/{itemId}', { query: ofUser, answer: UserItemDataDto }),
  /** Changes only what it is given. */
  updateUserData: operation('POST /UserItems/{itemId}/UserData', {
    query: ofUser,
    body: UpdateUserItemDataDto,
    answer: UserItemDataDto,
  }),

  // Home
  getUserViews: operation('GET /UserViews', {
    mostEntries: 100, // each has a row on the home page
    query: { ...ofUser, includeHidden: false },
    answer: BaseItemDtoQueryResult,
  }),
  getResumeItems: operation('GET /UserItems/Resume', {
    query: {
      ...ofUser,
      limit: 10,
      fields: required(list(ItemFields)),
      mediaTypes: required(list(MediaType)),
      imageTypeLimit: 1,
      enableImageTypes: required(list(ImageType)),
      enableTotalRecordCount: false,
      enableImages: true,
      excludeActiveSessions: false,
    },
    answer: BaseItemDtoQueryResult,
  }),
  getNextUp: operation('GET /Shows/NextUp', {
    query: {
      userId: text,
      limit: int,
      fields: required(list(ItemFields)),
      seriesId: text,
      imageTypeLimit: int,
      enableImageTypes: list(ImageType),
      enableTotalRecordCount: true,
      disableFirstEpisode: false,
      enableResumable: true,
      enableRewatching: usually(bool, false),
    },
    answer: BaseItemDtoQueryResult,
  }),
  getLatestItems: operation('GET /Items/Latest', {
    query: {
      ...ofUser,
      parentId: text,
      includeItemTypes: list(BaseItemKind),
      fields: required(list(ItemFields)),
      imageTypeLimit: 1,
      enableImageTypes: required(list(ImageType)),
      limit: required(int),
      groupItems: true,
    },
    answer: list(BaseItemDto),
  }),
  getMovieRecommendations: operation('GET /Movies/Recommendations', {
    takesLong: true,
    query: { ...ofUser, fields: required(list(ItemFields)), categoryLimit: 9, itemLimit: 10 },
    answer: list(RecommendationDto),
  }),
  getUpcomingEpisodes: operation('GET /Shows/Upcoming', {
    query: { userId: text, parentId: required(text), enableUserData: true },
    answer: BaseItemDtoQueryResult,
  }),

  // Series
  getSeasons: operation('GET /Shows/{seriesId}/Seasons', {
    mostEntries: 500,
    query: { userId: text },
    answer: BaseItemDtoQueryResult,
  }),
  getEpisodes: operation('GET /Shows/{seriesId}/Episodes', {
    query: {
      userId: text,
      fields: required(list(ItemFields)),
      seasonId: text,
      isMissing: false,
      startItemId: text,
      limit: 150,
    },
    answer: BaseItemDtoQueryResult,
  }),

  // Music
  getLyrics: operation('GET /Audio/{itemId}/Lyrics', { answer: LyricDto }),

  // Genres, people and others with a name
  getGenres: operation('GET /Genres', {
    query: {
      startIndex: int,
      limit: int,
      parentId: text,
      fields: list(ItemFields),
      isFavorite: bool,
      userId: text,
      sortBy: list(ItemSortBy),
      sortOrder: list(SortOrder),
      enableImages: true,
      enableTotalRecordCount: usually(bool, true),
    },
    answer: BaseItemDtoQueryResult,
  }),
  getStudios: operation('GET /Studios', { query: named, answer: BaseItemDtoQueryResult }),
  getMusicGenres: operation('GET /MusicGenres', { query: named, answer: BaseItemDtoQueryResult }),
  getAlbumArtists: operation('GET /Artists/AlbumArtists', { query: named, answer: BaseItemDtoQueryResult }),
  getPersons: operation('GET /Persons', {
    query: { searchTerm: text, personTypes: list(text), userId: text, enableImages: true },
    answer: BaseItemDtoQueryResult,
  }),
};
