import type { JellyseerrMediaInfo, JellyseerrUser, MediaRequest, TvDetails } from '../../../api/seerr/models';
import { hasPermission, Permission } from './permissions';

/** How far the service is with a title or a season. */
export const MediaStatus = {
  unknown: 1,
  pending: 2,
  processing: 3,
  partlyAvailable: 4,
  available: 5,
  /** Its administrators want no requests for it. */
  blocked: 6,
  deleted: 7,
} as const;
/** One that has failed was approved before. The service keeps it for another try, and takes no second one. */
export const RequestStatus = { pending: 1, approved: 2, failed: 4 } as const;

const OPEN_STATUSES: readonly (number | undefined)[] = Object.values(RequestStatus);

/** Those that somebody may still act on. Requests for 4K are left aside: they are for another copy. */
export const openRequests = ({ requests = [] }: JellyseerrMediaInfo = {}): MediaRequest[] =>
  requests.filter(({ status, is4k }) => !is4k && OPEN_STATUSES.includes(status));

/** Those that wait for somebody to decide. */
export const pendingRequests = (info?: JellyseerrMediaInfo): MediaRequest[] =>
  openRequests(info).filter(({ status }) => status === RequestStatus.pending);

/** The service has nothing of it, or no longer, and nobody has asked for it. */
export function isFree(info: JellyseerrMediaInfo = {}): boolean {
  const { status = MediaStatus.unknown } = info;
  return status === MediaStatus.unknown || (status === MediaStatus.deleted && openRequests(info).length === 0);
}

/** Whether this user may ask for a title that nobody has asked for yet. */
export function canRequestMedia(
  info: JellyseerrMediaInfo | undefined,
  kind: 'movie' | 'series',
  user: JellyseerrUser,
): boolean {
  if (!isFree(info)) return false;
  const ofKind = kind === 'movie' ? Permission.requestMovie : Permission.requestTv;
  return hasPermission(user, [Permission.request, ofKind], 'or');
}

/** Whether a request of this user's own waits for somebody to decide. */
export const hasAsked = (info: JellyseerrMediaInfo | undefined, user: JellyseerrUser): boolean =>
  pendingRequests(info).some(({ requestedBy }) => requestedBy?.id === user.id);

/** Whether this user may ask for the rest of a series of which something is there or asked for. */
export function canRequestMoreSeasons(details: TvDetails, user: JellyseerrUser): boolean {
  const { mediaInfo } = details;
  const isClosed = mediaInfo?.status === MediaStatus.available || mediaInfo?.status === MediaStatus.blocked;
  if (!mediaInfo || isClosed || hasAsked(mediaInfo, user)) return false;
  return hasPermission(user, [Permission.request, Permission.requestTv], 'or') && !areAllCovered(details);
}

/** All but specials, and seasons of which no episode is known. */
export const requestableSeasons = (details?: TvDetails) =>
  (details?.seasons ?? []).filter(({ seasonNumber, episodeCount }) => seasonNumber !== 0 && episodeCount !== 0);

/** Whether each season is there or asked for. */
export function areAllCovered(details: TvDetails): boolean {
  const covered = coveredSeasonNumbers(details.mediaInfo);
  const seasons = requestableSeasons(details);
  return seasons.length > 0 && seasons.every(({ seasonNumber = 0 }) => covered.has(seasonNumber));
}

function coveredSeasonNumbers(info: JellyseerrMediaInfo = {}): Set<number> {
  const asked = openRequests(info).flatMap(({ seasons = [] }) => seasons);
  const there = (info.seasons ?? []).filter(({ status }) => isThere(status));
  return new Set([...asked, ...there].map(({ seasonNumber = 0 }) => seasonNumber));
}

/** At least in part, or on its way. */
export const isThere = (status = 0) => status >= MediaStatus.processing && status <= MediaStatus.available;
