import { randomBytes } from 'node:crypto';
import { Refusal } from '../server/Refusal';
import { type Account, LOCAL_PASSWORD } from './accounts';
import { describeAccount, describeRequest, describeTitle, pictureOf } from './describeTitle';
import type { RequestService, TitleRequest } from './RequestService';
import type { Title } from './titles';

interface Call {
  service: RequestService;
  /** With the method: "GET /movie/1". */
  name: string;
  cookie?: string;
  body: Record<string, unknown>;
}

export interface Answer {
  status?: number;
  cookie?: string;
  content: unknown;
}

const FORBIDDEN = { status: 403, error: 'You do not have permission to access this endpoint' };

const isAdministrator = ({ permissions }: Account) => Boolean(permissions & 2);

/** What the service says to one question. Its words for a refusal are those of a real one. */
export function answerCall(call: Call): Answer {
  const { service, name, cookie, body } = call;
  if (name === 'GET /status') return { content: { version: '2.7.3', commitTag: 'sample' } };
  if (name === 'POST /auth/jellyfin') {
    const account = service.accounts.find(({ name }) => name === body.username);
    if (account?.mediaPassword === undefined || account.mediaPassword !== body.password) {
      throw refuse(401, 'INVALID_CREDENTIALS');
    }
    return signIn(service, account);
  }
  if (name === 'POST /auth/local') {
    const account = service.accounts.find(({ email }) => email === body.email);
    if (!account || body.password !== LOCAL_PASSWORD) throw refuse(403, 'Access denied.');
    return signIn(service, account);
  }

  if (!cookie) throw refuse(401, "cookie 'connect.sid' required");
  const account = service.sessions.get(cookie);
  if (!account) throw Refusal.json(403, FORBIDDEN);
  return answerAccount(call, account);
}

function answerAccount({ service, name, cookie, body }: Call, account: Account): Answer {
  const [, call = '', id = '', decision] = /^(\w+ \/[a-z]+)\/?(\d*)\/?(\w*)$/.exec(name) ?? [];
  switch (call) {
    case 'GET /movie':
    case 'GET /tv':
      return { content: describeTitle(service, findTitle(service, call === 'GET /tv' ? 'tv' : 'movie', Number(id))) };
    case 'GET /user':
      if (Number(id) === account.id || isAdministrator(account)) return { content: describeQuota(service, Number(id)) };
      throw refuse(403, "You do not have permission to view this user's request limits.");
    case 'POST /request':
      return id
        ? { content: describeRequest(service, decide(service, account, Number(id), decision)) }
        : { status: 201, content: describeRequest(service, request(service, account, body)) };
    case 'POST /media':
      if (!isAdministrator(account)) throw Refusal.json(403, FORBIDDEN);
      return { content: bring(service, Number(id)) };
  }
  switch (name) {
    case 'GET /auth/me':
      return { content: describeAccount(service, account) };
    case 'POST /auth/logout':
      service.sessions.delete(cookie!);
      return { content: { status: 'ok' } };
    case 'GET /discover/genreslider/movie':
      return { content: listGenres(service, 'movie') };
    case 'GET /discover/genreslider/tv':
      return { content: listGenres(service, 'tv') };
  }
  throw refuse(404, 'not found');
}

function signIn(service: RequestService, account: Account): Answer {
  const cookie = `s%3A${randomBytes(24).toString('hex')}`;
  service.sessions.set(cookie, account);
  return { content: describeAccount(service, account), cookie };
}

function request(service: RequestService, account: Account, body: Record<string, unknown>): TitleRequest {
  const kind = body.mediaType === 'tv' ? 'tv' : 'movie';
  const word = kind === 'tv' ? 'series' : 'movie';
  const seasons = (body.seasons as number[] | undefined) ?? [];
  const wanted = kind === 'tv' ? seasons.length : 1;
  const rights = 2 | 32 | (kind === 'tv' ? 524_288 : 262_144);
  if (!(account.permissions & rights)) throw refuse(403, `You do not have permission to make ${word} requests.`);
  if (account.quota !== undefined && countRequests(service, account, kind) + wanted > account.quota) {
    throw refuse(403, `${word[0]!.toUpperCase()}${word.slice(1)} Quota exceeded.`);
  }
  const made: TitleRequest = {
    id: service.requests.length + 1,
    title: findTitle(service, kind, Number(body.mediaId)),
    status: isAdministrator(account) ? 2 : 1,
    account,
    seasons,
    createdAt: new Date().toISOString(),
  };
  service.requests.push(made);
  return made;
}

function decide(service: RequestService, account: Account, id: number, decision = ''): TitleRequest {
  const request = service.requests.find(request => request.id === id);
  if (!isAdministrator(account)) throw Refusal.json(403, FORBIDDEN);
  if (!request || !['approve', 'decline'].includes(decision)) throw refuse(404, 'Request not found.');
  request.status = decision === 'approve' ? 2 : 3;
  return request;
}

/** As if all that was approved of it had come to the media server. */
function bring(service: RequestService, mediaId: number): object {
  const title = service.titles[mediaId - 1];
  if (!title) throw refuse(404, 'Media not found.');
  const approved = service.requests.filter(request => request.title === title && request.status === 2);
  const seasons = title.kind === 'tv' ? approved.flatMap(({ seasons }) => seasons) : [0];
  service.arrived.set(title, new Set([...(service.arrived.get(title) ?? []), ...seasons]));
  return describeTitle(service, title);
}

function describeQuota(service: RequestService, accountId: number): object {
  const account = service.accounts.find(({ id }) => id === accountId);
  if (!account) throw refuse(404, 'User not found.');
  const describe = (kind: Title['kind']) => {
    const used = countRequests(service, account, kind);
    const { quota } = account;
    if (quota === undefined) return { limit: 0, used, restricted: false };
    return { days: 7, limit: quota, used, remaining: Math.max(0, quota - used), restricted: used >= quota };
  };
  return { movie: describe('movie'), tv: describe('tv') };
}

/** Films, or seasons of series. Declined ones count as none. */
function countRequests(service: RequestService, account: Account, kind: Title['kind']): number {
  const own = service.requests.filter(request => request.account === account && request.status !== 3);
  return own
    .filter(({ title }) => title.kind === kind)
    .reduce((count, { seasons }) => count + (kind === 'tv' ? seasons.length : 1), 0);
}

function findTitle({ titles }: RequestService, kind: Title['kind'], id: number): Title {
  const title = titles.find(title => title.kind === kind && title.id === id);
  if (!title) throw refuse(500, `Unable to retrieve ${kind === 'tv' ? 'series' : 'movie'}.`);
  return title;
}

function listGenres(service: RequestService, kind: Title['kind']): object[] {
  const ofKind = service.titles.filter(title => title.kind === kind);
  return [...new Set(ofKind.flatMap(({ genres }) => genres))].map((name, index) => ({
    id: index + 1,
    name,
    backdrops: ofKind
      .filter(({ genres }) => genres.includes(name))
      .map(({ art }) => pictureOf(service, `backdrop-${art}`)),
  }));
}

const refuse = (status: number, message: string) => Refusal.json(status, { message });
