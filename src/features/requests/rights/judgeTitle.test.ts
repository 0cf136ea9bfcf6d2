import { expect, it } from 'vitest';
import type { JellyseerrMediaInfo, JellyseerrUser, MediaRequest } from '../../../api/seerr/models';
import { texts } from '../../../l10n';
import { judgeFilm, judgeSeries } from './judgeTitle';
import { hasPermission, Permission } from './permissions';
import { describeSeason, seasonEntries } from './seasonEntries';

const ADMINISTRATOR: JellyseerrUser = { id: 1, permissions: Permission.admin };
const ORDINARY: JellyseerrUser = { id: 2, permissions: Permission.request + Permission.autoApprove };
const WITHOUT_RIGHT: JellyseerrUser = { id: 3, permissions: Permission.vote };
const FILMS_ONLY: JellyseerrUser = { id: 4, permissions: Permission.requestMovie };
const USED_UP = { limit: 5, left: 0 };

const [WAITING, APPROVED, DECLINED, FAILED, COMPLETED] = [1, 2, 3, 4, 5] as const;
const DELETED = 7;
let nextId = 1;
const request = (status: number, by: JellyseerrUser, ...seasons: number[]): MediaRequest => ({
  id: nextId++,
  status,
  requestedBy: by,
  is4k: false,
  seasons: seasons.map(seasonNumber => ({ seasonNumber })),
});

it('asks for all rights, or for one of them', () => {
  const needed = [Permission.request, Permission.requestTv];
  expect(hasPermission(ORDINARY, needed)).toBe(false);
  expect(hasPermission(ORDINARY, needed, 'or')).toBe(true);
  expect(hasPermission(ADMINISTRATOR, needed)).toBe(true);
  expect(hasPermission({ id: 5 }, [])).toBe(true);
  expect(hasPermission({ id: 5 }, needed, 'or')).toBe(false);
});

it.each<[string, boolean, string, JellyseerrUser, JellyseerrMediaInfo?, typeof USED_UP?]>([
  ['nobody has asked for it', true, texts.requestMovieExplanation, ORDINARY],
  ['an administrator asks', true, texts.requestMovieExplanation, ADMINISTRATOR, { status: 1 }],
  ['the right is for films only', true, texts.requestMovieExplanation, FILMS_ONLY],
  ['the user has no right', false, texts.notAllowed, WITHOUT_RIGHT],
  ['the quota is used up', false, texts.noRequestsLeft, ORDINARY, { status: 1 }, USED_UP],
  ['it waits', false, texts.requestIsInQueue, ORDINARY, { status: 2, requests: [request(WAITING, ADMINISTRATOR)] }],
  [
    'it is on its way',
    false,
    texts.movieCannotBeRequested,
    ORDINARY,
    { status: 3, requests: [request(APPROVED, ORDINARY)] },
  ],
  ['it is there', false, texts.movieCannotBeRequested, ADMINISTRATOR, { status: 5 }],
  [
    'it was there and has been deleted',
    true,
    texts.requestMovieExplanation,
    ORDINARY,
    { status: DELETED, requests: [request(COMPLETED, ORDINARY)] },
  ],
  [
    'somebody wants the deleted one again',
    false,
    texts.requestIsInQueue,
    ORDINARY,
    { status: DELETED, requests: [request(WAITING, ADMINISTRATOR)] },
  ],
])('says what comes of a request for a film: %s', (_, mayRequest, explanation, user, mediaInfo, quota) => {
  expect(judgeFilm({ mediaInfo }, user, quota)).toEqual({ mayRequest, explanation });
});

const SEASONS = [0, 1, 2, 3].map(seasonNumber => ({ seasonNumber, episodeCount: 8 }));
const HALF_THERE: JellyseerrMediaInfo = {
  status: 4,
  seasons: [0, 1, 2].map(seasonNumber => ({ seasonNumber, status: seasonNumber === 2 ? 4 : 5 })),
};

it.each<[string, boolean, string, JellyseerrUser, JellyseerrMediaInfo?, typeof USED_UP?]>([
  ['nobody has asked for it', true, texts.requestSeasonsExplanation, ORDINARY],
  ['the right is for films only', false, texts.showCannotBeRequested, FILMS_ONLY],
  ['the quota is used up', false, texts.noRequestsLeft, ORDINARY, HALF_THERE, USED_UP],
  ['administrators have blocked it', false, texts.showCannotBeRequested, ORDINARY, { status: 6 }],
  // As many seasons are there as there are without the specials, but one is missing.
  ['specials and two seasons are there', true, texts.requestSeasonsExplanation, ORDINARY, HALF_THERE],
  [
    'all is there',
    false,
    texts.allEpisodesAreThere,
    ORDINARY,
    { status: 5, seasons: SEASONS.map(season => ({ ...season, status: 5 })) },
  ],
  [
    'of the last season only a part is there',
    false,
    texts.showCannotBeRequested,
    ORDINARY,
    { status: 4, seasons: SEASONS.map(season => ({ ...season, status: season.seasonNumber === 3 ? 4 : 5 })) },
  ],
  [
    'the rest is asked for',
    false,
    texts.requestIsInQueue,
    ORDINARY,
    { ...HALF_THERE, requests: [request(APPROVED, ADMINISTRATOR, 3)] },
  ],
  [
    'the user has a request waiting',
    false,
    texts.requestIsInQueue,
    ORDINARY,
    { status: 2, requests: [request(WAITING, ORDINARY, 1)] },
  ],
  [
    'it has been deleted',
    true,
    texts.requestSeasonsExplanation,
    ORDINARY,
    { status: DELETED, requests: [request(COMPLETED, ORDINARY, 1, 2, 3)] },
  ],
  [
    'a season has been deleted',
    true,
    texts.requestSeasonsExplanation,
    ORDINARY,
    {
      status: 4,
      seasons: [1, 2, 3].map(seasonNumber => ({ seasonNumber, status: seasonNumber === 2 ? DELETED : 5 })),
      requests: [request(COMPLETED, ORDINARY, 1, 2, 3)],
    },
  ],
  [
    'somebody else has',
    true,
    texts.requestSeasonsExplanation,
    ORDINARY,
    { status: 2, requests: [request(WAITING, ADMINISTRATOR, 1)] },
  ],
])('says what comes of a request for a series: %s', (_, mayRequest, explanation, user, mediaInfo, quota) => {
  expect(judgeSeries({ seasons: SEASONS, mediaInfo }, user, quota)).toEqual({ mayRequest, explanation });
});

it('says that an announced series has no seasons yet', () => {
  const details = { seasons: [{ seasonNumber: 1, episodeCount: 0 }] };
  expect(judgeSeries(details, ORDINARY)).toEqual({ mayRequest: false, explanation: texts.noSeasonsForThisSeries });
});

it('offers the seasons that are neither there nor asked for', () => {
  const mediaInfo: JellyseerrMediaInfo = {
    seasons: [
      { seasonNumber: 1, status: 5 },
      { seasonNumber: 2, status: 4 },
      { seasonNumber: 3, status: 3 },
      { seasonNumber: 6, status: 1 },
    ],
    requests: [
      request(WAITING, ORDINARY, 4),
      request(APPROVED, ADMINISTRATOR, 5),
      request(DECLINED, ORDINARY, 6),
      { ...request(APPROVED, ADMINISTRATOR, 7), is4k: true }, // for another copy
      request(FAILED, ORDINARY, 8),
    ],
  };
  const seasons = [0, 1, 2, 3, 4, 5, 6, 7, 8].map(seasonNumber => ({ seasonNumber }));
  const entries = seasonEntries({ seasons: [...seasons, { seasonNumber: 9, episodeCount: 0 }], mediaInfo });
  expect(entries.map(entry => [entry.seasonNumber, entry.canBeRequested, describeSeason(entry)])).toEqual([
    [1, false, { text: 'Available', kind: 'there' }],
    [2, false, { text: 'Partly available', kind: 'there' }],
    [3, false, { text: 'Requested', kind: 'asked' }],
    [4, false, { text: 'Awaiting review', kind: 'waiting' }],
    [5, false, { text: 'Requested', kind: 'asked' }],
    [6, true, { text: 'Not requested' }],
    [7, true, { text: 'Not requested' }],
    [8, false, { text: 'Requested', kind: 'asked' }],
  ]);
});
