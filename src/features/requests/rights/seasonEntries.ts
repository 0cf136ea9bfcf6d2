import type { TvDetails } from '../../../api/seerr/models';
import { texts } from '../../../l10n';
import { isThere, MediaStatus, openRequests, RequestStatus, requestableSeasons } from './eligibility';

/** A season as the request service knows it. */
export interface SeasonEntry {
  readonly seasonNumber: number;
  readonly episodeCount?: number;
  /** Absent: the service has nothing of it. */
  readonly status?: number;
  readonly hasPendingRequest: boolean;
  readonly hasApprovedRequest: boolean;
  /** It is neither there nor asked for. */
  readonly canBeRequested: boolean;
}

export function seasonEntries(details?: TvDetails): SeasonEntry[] {
  const requests = openRequests(details?.mediaInfo);
  const seasons = details?.mediaInfo?.seasons ?? [];
  return requestableSeasons(details).map(({ seasonNumber = 0, episodeCount }) => {
    const isThis = (season: { seasonNumber?: number }) => season.seasonNumber === seasonNumber;
    const itsRequests = requests.filter(request => request.seasons?.some(isThis));
    const status = seasons.find(isThis)?.status;
    const hasPendingRequest = itsRequests.some(request => request.status === RequestStatus.pending);
    const hasApprovedRequest = itsRequests.some(request => request.status !== RequestStatus.pending);
    const canBeRequested = !isThere(status) && !hasPendingRequest && !hasApprovedRequest;
    return { seasonNumber, episodeCount, status, hasPendingRequest, hasApprovedRequest, canBeRequested };
  });
}

interface SeasonState {
  text: string;
  /** As badges have it. */
  kind?: 'there' | 'asked' | 'waiting';
}

export function describeSeason(season: SeasonEntry): SeasonState {
  const { status = MediaStatus.unknown, hasPendingRequest, hasApprovedRequest } = season;
  switch (status) {
    case MediaStatus.available:
      return { text: texts.available, kind: 'there' };
    case MediaStatus.partlyAvailable:
      return { text: texts.partlyAvailable, kind: 'there' };
    case MediaStatus.processing:
      return { text: texts.requested, kind: 'asked' };
    case MediaStatus.pending:
      return { text: texts.pending, kind: 'waiting' };
  }
  if (hasApprovedRequest) return { text: texts.requested, kind: 'asked' };
  if (hasPendingRequest) return { text: texts.awaitingReview, kind: 'waiting' };
  return { text: texts.notRequested };
}
