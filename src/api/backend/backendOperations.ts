import { bool, date, int, list, map, required, text } from '../../records';
import { operation } from '../operation';
import {
  ApiResponse,
  CalendarShowItem,
  GetanticipatedmoviesResponse,
  GetanticipatedshowsResponse,
  GetLyricsBySignature200Response,
  GetpopularmoviesResponse,
  GetpopularshowsResponse,
  GetrecommendedmoviesResponse,
  GetrecommendedshowsResponse,
  GettrendingmoviesResponse,
  GettrendingshowsResponse,
  JellyseerrGenerateDeviceLinkPost200Response,
  NewDeviceRequestDto,
  TraktDeviceCodeResponse,
  TraktUser,
} from './models';

/** The first page is 1. */
const page = { page: required(int), limit: required(int) };
const detailedPage = { ...page, extended: bool };

const link = { answer: JellyseerrGenerateDeviceLinkPost200Response };
/** Wants a `deviceId`. */
const deviceLink = { ...link, body: map(text) };

/** What the app asks its maker's backend, which speaks with Trakt for the user. */
export const backendOperations = {
  // Trakt account
  getDeviceCode: operation('GET /trakt/device/code', { stored: 'never', answer: TraktDeviceCodeResponse }),
  /** Gives the user once they have entered the code elsewhere. */
  pollDeviceToken: operation('GET /trakt/device/token/poll', {
    stored: 'never',
    query: { code: required(text) },
    answer: TraktUser,
  }),
  getTraktUser: operation('GET /trakt/me', { stored: 'never', answer: TraktUser }),
  signOutOfTrakt: operation('PATCH /trakt/signout', { answer: ApiResponse }),

  // Trakt lists
  getCalendarShows: operation('GET /trakt/calendar/shows', {
    query: { startDate: required(date), days: required(int) },
    answer: list(CalendarShowItem),
  }),
  getTrendingMovies: operation('GET /trakt/movies/trending', {
    query: detailedPage,
    answer: GettrendingmoviesResponse,
  }),
  getPopularMovies: operation('GET /trakt/movies/popular', { query: detailedPage, answer: GetpopularmoviesResponse }),
  getAnticipatedMovies: operation('GET /trakt/movies/anticipated', {
    query: page,
    answer: GetanticipatedmoviesResponse,
  }),
  getRecommendedMovies: operation('GET /trakt/movies/recommended', {
    query: page,
    answer: GetrecommendedmoviesResponse,
  }),
  getTrendingShows: operation('GET /trakt/shows/trending', { query: detailedPage, answer: GettrendingshowsResponse }),
  getPopularShows: operation('GET /trakt/shows/popular', { query: detailedPage, answer: GetpopularshowsResponse }),
  getAnticipatedShows: operation('GET /trakt/shows/anticipated', { query: page, answer: GetanticipatedshowsResponse }),
  getRecommendedShows: operation('GET /trakt/shows/recommended', {
    query: detailedPage,
    answer: GetrecommendedshowsResponse,
  }),

  // Messages to the user's devices
  registerDevice: operation('POST /device/new', { body: NewDeviceRequestDto }),
  /** A server that calls the link sends its news to the device, or to all devices of the user. */
  getServerLinkToDevice: operation('POST /jellyfin/notify/generate-device-link', deviceLink),
  getServerLinkToUser: operation('POST /jellyfin/notify/generate-user-link', link),
  getRequestsLinkToDevice: operation('POST /jellyseerr/generate-device-link', deviceLink),
  getRequestsLinkToUser: operation('POST /jellyseerr/generate-user-link', link),

  /** The duration is in seconds. What the song's data lack is an empty text. */
  getLyrics: operation('GET /music/lyrics', {
    stored: 'once',
    query: {
      artistName: required(text),
      trackName: required(text),
      albumName: required(text),
      duration: required(int),
    },
    answer: GetLyricsBySignature200Response,
  }),
};
