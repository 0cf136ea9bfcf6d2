import { randomBytes } from 'node:crypto';
import { Refusal } from '../server/Refusal';
import { answerDeviceCall } from './answerDeviceCall';
import { type Backend, USER } from './Backend';
import { findWords } from './findWords';
import { listEpisodes } from './listEpisodes';
import { listTitles } from './listTitles';

export interface BackendCall {
  /** With the method: "GET /trakt/me". */
  name: string;
  query: URLSearchParams;
  token?: string;
  body: Record<string, unknown>;
}

/** What the backend says to one question of an app. */
export function answerBackendCall(backend: Backend, { name, query, token = '', body }: BackendCall): unknown {
  const list = /^GET \/trakt\/((?:movies|shows)\/\w+)$/.exec(name)?.[1];
  if (list && !list.endsWith('recommended')) return listTitles(list, query);
  if (name === 'GET /music/lyrics') return findWords(query);

  if (!token) throw Refusal.empty(401);
  if (name.startsWith('POST ')) return answerDeviceCall(backend, name, body, token);
  if (name === 'GET /trakt/device/code') return giveCode(backend, token);
  if (name === 'GET /trakt/device/token/poll') return pollCode(backend, query.get('code') ?? '', token);

  if (!backend.linked.has(token)) throw Refusal.json(401, { message: 'No Trakt account is linked.' });
  if (list) return listTitles(list, query);
  switch (name) {
    case 'GET /trakt/me':
      return USER;
    case 'GET /trakt/calendar/shows':
      return listEpisodes(query);
    case 'PATCH /trakt/signout':
      backend.linked.delete(token);
      return { message: 'Signed out' };
  }
  throw Refusal.empty(404);
}

function giveCode({ address, codes, codeLifetimeSeconds, pollSeconds }: Backend, token: string): object {
  const [deviceCode, userCode] = [randomBytes(32).toString('hex'), randomBytes(4).toString('hex').toUpperCase()];
  codes.set(deviceCode, { userCode, token, expiresAt: performance.now() + codeLifetimeSeconds * 1000 });
  return {
    device_code: deviceCode,
    user_code: userCode,
    verification_url: `${address}/activate`,
    expires_in: codeLifetimeSeconds,
    interval: pollSeconds,
  };
}

/** With the status codes that Trakt has for what may be wrong. */
function pollCode({ codes, linked }: Backend, deviceCode: string, token: string): unknown {
  const code = codes.get(deviceCode);
  if (code?.token !== token) throw Refusal.empty(404);
  if (code.decision === 'refused') throw Refusal.empty(418);
  if (code.decision === 'allowed') {
    linked.add(token);
    return USER;
  }
  throw Refusal.empty(code.expiresAt > performance.now() ? 400 : 410);
}
