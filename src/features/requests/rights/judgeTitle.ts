import type { JellyseerrUser, MovieDetails, TvDetails } from '../../../api/seerr/models';
import { texts } from '../../../l10n';
import {
  areAllCovered,
  canRequestMedia,
  canRequestMoreSeasons,
  hasAsked,
  isFree,
  MediaStatus,
  pendingRequests,
} from './eligibility';
import type { Quota } from './quotaOf';
import { type SeasonEntry, seasonEntries } from './seasonEntries';

interface Judgement {
  mayRequest: boolean;
  /** What happens with a request, or why there can be none. */
  explanation: string;
}

export function judgeFilm({ mediaInfo }: MovieDetails, user: JellyseerrUser, quota?: Quota): Judgement {
  if (canRequestMedia(mediaInfo, 'movie', user)) return judgeQuota(texts.requestMovieExplanation, quota);
  if (pendingRequests(mediaInfo).length > 0) return { mayRequest: false, explanation: texts.requestIsInQueue };
  const explanation = isFree(mediaInfo) ? texts.notAllowed : texts.movieCannotBeRequested;
  return { mayRequest: false, explanation };
}

export function judgeSeries(details: TvDetails, user: JellyseerrUser, quota?: Quota): Judgement {
  const { mediaInfo } = details;
  const seasons = seasonEntries(details);
  if (canRequestMedia(mediaInfo, 'series', user) || canRequestMoreSeasons(details, user)) {
    if (seasons.length === 0) return { mayRequest: false, explanation: texts.noSeasonsForThisSeries }; // just announced
    return judgeQuota(texts.requestSeasonsExplanation, quota);
  }
  const isCovered = areAllCovered(details);
  if (isCovered && seasons.every(({ status }) => status === MediaStatus.available)) {
    return { mayRequest: false, explanation: texts.allEpisodesAreThere };
  }
  const isInQueue = (isCovered || hasAsked(mediaInfo, user)) && seasons.some(isOnItsWay);
  return { mayRequest: false, explanation: isInQueue ? texts.requestIsInQueue : texts.showCannotBeRequested };
}

const judgeQuota = (explanation: string, quota?: Quota): Judgement =>
  quota?.left === 0 ? { mayRequest: false, explanation: texts.noRequestsLeft } : { mayRequest: true, explanation };

/** Asked for, but nothing of it is there. */
const isOnItsWay = ({ status = 0, canBeRequested }: SeasonEntry): boolean =>
  !canBeRequested && status < MediaStatus.partlyAvailable;
