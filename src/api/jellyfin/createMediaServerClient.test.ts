import { expect, it, vi } from 'vitest';
import type { SendRequest } from '../../platform/Requests';
import type { ApiRequest } from '../http/ApiRequest';
import type { Operation } from '../operation';
import { createMediaServerClient } from './createMediaServerClient';
import { operations } from './operations';

const GET: ApiRequest = { method: 'GET', path: '/Items' };

it('leads to the servers when there is none, and asks nobody', async () => {
  const { client, onServerMissing, onSignedOut, sendRequest } = openClient({ address: '' });
  await expect(client.send(GET)).rejects.toMatchObject({ kind: 'unknown', message: 'No host configured for api' });
  expect(onServerMissing).toHaveBeenCalledOnce();
  expect(onSignedOut).not.toHaveBeenCalled();
  expect(sendRequest).not.toHaveBeenCalled();
});

it.each([
  ['leads to the sign-in', 'a user is known no more', false, {}, '', [1, 0, 0]],
  ['leaves the failure to the caller', 'signing in fails', true, {}, 'Error processing request.', [0, 0, 0]],
  [
    'keeps the sign-in',
    'a library is not for the user',
    false,
    { 'content-type': 'application/json' },
    '"No"',
    [0, 0, 1],
  ],
  ['misses the server', 'a proxy before it wants a password', false, { 'www-authenticate': 'Basic' }, '', [0, 1, 0]],
  ['misses the server', 'a login page stands before it', false, { 'content-type': 'text/html' }, '<form>', [0, 1, 0]],
])('%s when %s', async (_, __, isPublic, headers, body, [signedOut, missed, refused]) => {
  const [onAnswerMissed, onRefused] = [vi.fn(), vi.fn()];
  const answer = () => new Response(body, { status: 401, headers });
  const { client, onSignedOut } = openClient({ onAnswerMissed, onRefused }, answer);
  await expect(client.send({ ...GET, extra: { isPublic } })).rejects.toMatchObject({ kind: 'status' });
  expect(onSignedOut).toHaveBeenCalledTimes(signedOut!);
  expect(onAnswerMissed).toHaveBeenCalledTimes(missed!);
  expect(onRefused).toHaveBeenCalledTimes(refused!); // then it asks for the user's rights
});

it('sends the headers of the moment', async () => {
  const headers: Record<string, string | undefined> = { Authorization: 'before', 'X-Absent': undefined };
  const { client, sendRequest } = openClient({ headers });
  headers.Authorization = 'after';
  await client.send(GET);
  expect(sendRequest.mock.lastCall![0].headers).toEqual({ Authorization: 'after' });
});

it.each([
  [
    { CustomPrefs: { themeMode: 'dark', locale: null }, Id: null },
    { CustomPrefs: { themeMode: 'dark' }, Id: null },
  ],
  [{ CustomPrefs: { locale: null } }, { CustomPrefs: {} }],
  [{ CustomPrefs: null }, { CustomPrefs: null }],
  [[{ CustomPrefs: { locale: null } }], [{ CustomPrefs: { locale: null } }]],
])('reads %j as %j', async (sent, read) => {
  const { client } = openClient({}, () => Response.json(sent));
  expect((await client.send(GET)).data).toEqual(read);
});

/** About the moment, with what signs somebody in, or what decides on what is taken away. */
const NEVER_STORED =
  /^\/((System\/(Info|Ping)|QuickConnect|Sessions|Devices|Auth|DisplayPreferences)(\/|$)|Playlists\/\{playlistId\}$)/;

it('lets the host keep answers, but none that could be wrong in a moment', async () => {
  const { client, sendRequest } = openClient({ owner: 'home ada' });
  const questions = Object.values<Operation>(operations).filter(({ method }) => method === 'GET');
  for (const { path, stored } of questions)
    await client.send({ ...GET, path: path.replace(/\W/g, '/'), extra: { stored } });
  const kept = sendRequest.mock.calls.map(([{ cache }], index) => [questions[index]!.path, cache?.policy]);
  const expected = questions.map(({ path }) => [path, /Trickplay/.test(path) ? 'force' : 'refresh']);
  expect(kept).toEqual(expected.map(([path, policy]) => [path, NEVER_STORED.test(path!) ? undefined : policy]));
});

function openClient(more: Partial<Parameters<typeof createMediaServerClient>[0]> = {}, answer = () => new Response()) {
  const sendRequest = vi.fn<SendRequest>(async () => answer());
  const [onServerMissing, onSignedOut] = [vi.fn(), vi.fn()];
  const log = { debug: vi.fn(), warning: vi.fn() };
  const calls = { sendRequest, log, onServerMissing, onSignedOut };
  return {
    client: createMediaServerClient({ address: 'http://tv.example', headers: {}, ...calls, ...more }),
    ...calls,
  };
}
