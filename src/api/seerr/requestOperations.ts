import { list } from '../../records';
import { operation } from '../operation';
import {
  AuthJellyfinPostRequest,
  AuthLocalPostRequest,
  DiscoverGenresliderMovieGet200ResponseInner,
  JellyseerrUser,
  MediaRequest,
  MovieDetails,
  RequestPostRequest,
  StatusGet200Response,
  TvDetails,
  UserUserIdQuotaGet200Response,
} from './models';

/** All that the app asks the request service. Titles have the film database's numbers. */
export const requestOperations = {
  getStatus: operation('GET /status', { isPublic: true, stored: 'never', answer: StatusGet200Response }),
  signInWithMediaServer: operation('POST /auth/jellyfin', {
    isPublic: true,
    body: AuthJellyfinPostRequest,
    answer: JellyseerrUser,
  }),
  signInLocally: operation('POST /auth/local', { isPublic: true, body: AuthLocalPostRequest, answer: JellyseerrUser }),
  getCurrentUser: operation('GET /auth/me', { stored: 'never', answer: JellyseerrUser }),
  getQuota: operation('GET /user/{userId}/quota', { stored: 'never', answer: UserUserIdQuotaGet200Response }),

  getMovie: operation('GET /movie/{movieId}', { answer: MovieDetails }),
  getSeries: operation('GET /tv/{tvId}', { answer: TvDetails }),
  getMovieGenres: operation('GET /discover/genreslider/movie', {
    stored: 'once',
    answer: list(DiscoverGenresliderMovieGet200ResponseInner),
  }),
  getSeriesGenres: operation('GET /discover/genreslider/tv', {
    stored: 'once',
    answer: list(DiscoverGenresliderMovieGet200ResponseInner),
  }),
  requestTitle: operation('POST /request', { body: RequestPostRequest, answer: MediaRequest }),
};
