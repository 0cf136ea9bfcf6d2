import { beforeAll, beforeEach, expect, it } from 'vitest';
import { startRequestService } from './startRequestService';

let running: Awaited<ReturnType<typeof startRequestService>>;
const cookies: Record<string, string> = {};

beforeAll(async () => {
  running = await startRequestService();
  return running.stop;
});
beforeEach(async () => {
  for (const [name, call, body] of [
    ['anna', 'jellyfin', { username: 'anna', password: 'sample' }],
    ['ben', 'jellyfin', { username: 'ben', password: 'sample' }],
    ['mia', 'jellyfin', { username: 'mia', password: '' }],
    ['leo', 'local', { email: 'leo@sample.example', password: 'sample' }],
  ] as const) {
    const answer = await fetch(`${running.address}/api/v1/auth/${call}`, {
      method: 'POST',
      body: JSON.stringify(body),
    });
    cookies[name] = answer.headers.get('set-cookie')!.split(';')[0]!;
  }
});

async function ask(name: string, call: string, body?: object) {
  const [method, path] = call.split(' ');
  const answer = await fetch(`${running.address}/api/v1${path}`, {
    method,
    headers: { cookie: cookies[name] ?? '' },
    body: body && JSON.stringify(body),
  });
  return (await answer.json()) as Record<string, unknown>;
}

const FILM = { mediaType: 'movie', mediaId: 97_000_001 };
const SEASON = { mediaType: 'tv', mediaId: 96_000_001, seasons: [2] };

it.each([
  ['anna', FILM, { status: 2 }],
  ['ben', FILM, { status: 1 }],
  ['ben', SEASON, { status: 1, seasons: [{ seasonNumber: 2 }] }],
  ['mia', FILM, { message: 'You do not have permission to make movie requests.' }],
  ['leo', SEASON, { message: 'Series Quota exceeded.' }],
  ['nobody', FILM, { message: "cookie 'connect.sid' required" }],
])('answers a request by what %s may do: %j', async (name, wanted, expected) => {
  expect(await ask(name, 'POST /request', wanted)).toMatchObject(expected);
});

it('shows how a request goes on until the title can be watched', async () => {
  const presence = async () => (await ask('ben', 'GET /movie/97000002')).mediaInfo;
  expect(await presence()).toMatchObject({ status: 2, requests: [{ id: 1, requestedBy: { displayName: 'ben' } }] });
  expect(await ask('ben', 'POST /request/1/approve')).toMatchObject({ status: 403 });
  await ask('anna', 'POST /request/1/approve');
  const { id } = (await presence()) as { id: number };
  expect(await presence()).toMatchObject({ status: 3 });
  await ask('anna', `POST /media/${id}/available`);
  expect(await presence()).toMatchObject({ status: 5 });
});
