import type { Account } from './accounts';
import type { Title } from './titles';

/** 1: unknown, 2: asked for, 3: on its way, 4: half there, 5: there. */
type PresenceStatus = 1 | 2 | 3 | 4 | 5;
/** 1: waits for somebody to decide, 2: approved, 3: declined. */
type Decision = 1 | 2 | 3;

export interface TitleRequest {
  id: number;
  title: Title;
  status: Decision;
  account: Account;
  seasons: number[];
  createdAt: string;
}

/** All that a running service knows. */
export interface RequestService {
  /** Without "/api/v1". */
  address: string;
  accounts: Account[];
  titles: readonly Title[];
  /** Who is signed in, by their cookie. */
  sessions: Map<string, Account>;
  /** The earliest first. */
  requests: TitleRequest[];
  /** What has come to the media server since the start. Of series, by season. */
  arrived: Map<Title, Set<number>>;
}

/** Of a whole title, or of one season. A film has none: it counts as season 0, which a series has for its specials. */
export function presenceOf(service: RequestService, title: Title, wanted?: number): PresenceStatus {
  if (title.kind === 'tv' && wanted === undefined) return presenceOfSeries(service, title);
  const season = wanted ?? 0;
  if (service.arrived.get(title)?.has(season) || title.present === 'all') return 5;
  if (title.present !== 'none') {
    const last = title.seasons.at(-1)!.number;
    if (season !== last) return 5;
    if (title.present === 'half of the last season') return 4;
  }
  const decisions = service.requests
    .filter(request => request.title === title && (title.kind === 'movie' || request.seasons.includes(season)))
    .map(({ status }) => status);
  return decisions.includes(2) ? 3 : decisions.includes(1) ? 2 : 1;
}

function presenceOfSeries(service: RequestService, title: Title): PresenceStatus {
  const seasons = title.seasons.map(({ number }) => presenceOf(service, title, number));
  if (seasons.every(status => status === 5)) return 5;
  if (seasons.some(status => status >= 4)) return 4;
  return Math.max(...seasons) as PresenceStatus;
}
