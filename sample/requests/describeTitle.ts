import type { Account } from './accounts';
import { presenceOf, type RequestService, type TitleRequest } from './RequestService';
import type { Title } from './titles';

export function describeTitle(service: RequestService, title: Title): object {
  const { id, kind, name, released, tagline, plot, genres, art, seasons, present } = title;
  // The pictures of what the library lacks are those of its own titles, whose names stand on the posters.
  const posterPath = pictureOf(service, `${present === 'none' ? 'backdrop' : 'poster'}-${art}`);
  const shared = {
    id,
    originalLanguage: 'en',
    overview: plot,
    tagline,
    genres: genres.map((name, index) => ({ id: index + 1, name })),
    posterPath,
    backdropPath: pictureOf(service, `backdrop-${art}`),
    // An ordinary title has some of kinds that no list of kinds has.
    relatedVideos: [{ site: 'Vimeo', key: '1', name: 'Interview', size: 1080, type: 'Interview', url: '' }],
    mediaInfo: describePresence(service, title),
  };
  if (kind === 'movie') {
    return { ...shared, adult: false, title: name, originalTitle: name, releaseDate: released, status: 'Released' };
  }
  return {
    ...shared,
    name,
    originalName: name,
    firstAirDate: released,
    numberOfSeasons: seasons.length,
    seasons: seasons.map(({ number, episodes, released }) => ({
      id: id * 100 + number,
      seasonNumber: number,
      name: number === 0 ? 'Specials' : `Season ${number}`,
      episodeCount: episodes,
      airDate: released,
      overview: '',
      posterPath,
    })),
  };
}

/** Absent for a title that nobody has asked for and no server has. */
function describePresence(service: RequestService, title: Title): object | undefined {
  const requests = service.requests.filter(request => request.title === title);
  if (title.present === 'none' && requests.length === 0 && !service.arrived.has(title)) return undefined;
  const seasons = title.seasons
    .map(({ number }) => ({ id: number, seasonNumber: number, status: presenceOf(service, title, number) }))
    // Until there is something of a season, only the request tells of it.
    .filter(({ status }) => status >= 4);
  return {
    ...describeMedia(service, title),
    seasons,
    requests: requests.map(request => describeRequest(service, request)),
  };
}

export function describeRequest(service: RequestService, request: TitleRequest): object {
  const { id, title, status, account, seasons, createdAt } = request;
  const times = { createdAt, updatedAt: createdAt };
  return {
    ...{ id, status, type: title.kind, is4k: false, isAutoRequest: false },
    ...times,
    media: describeMedia(service, title),
    requestedBy: describeAccount(service, account),
    seasons: seasons.map(season => ({ id: id * 100 + season, seasonNumber: season, status, ...times })),
  };
}

const describeMedia = (service: RequestService, title: Title) => ({
  id: service.titles.indexOf(title) + 1,
  mediaType: title.kind,
  tmdbId: title.id,
  tvdbId: null,
  status: presenceOf(service, title),
  status4k: 1,
});

export const describeAccount = (service: RequestService, account: Account) => ({
  id: account.id,
  permissions: account.permissions,
  email: account.email,
  username: account.mediaPassword === undefined ? account.name : null,
  jellyfinUsername: account.mediaPassword === undefined ? null : account.name,
  displayName: account.name,
  plexUsername: null,
  userType: account.mediaPassword === undefined ? 2 : 3,
  avatar: '/avatarproxy/none',
  requestCount: service.requests.filter(request => request.account === account).length,
  movieQuotaLimit: account.quota ?? null,
  movieQuotaDays: account.quota ? 7 : null,
  tvQuotaLimit: account.quota ?? null,
  tvQuotaDays: account.quota ? 7 : null,
});

/** A real service gives its end only. The app takes both, and without the rest it would look for it in the film database. */
export const pictureOf = ({ address }: RequestService, name: string) => `${address}/t/p/original/${name}.webp`;
