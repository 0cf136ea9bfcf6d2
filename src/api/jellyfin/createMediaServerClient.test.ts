import { expect, it, vi } from 'vitest';
import type { SendRequest } from '../../platform/Requests';
import type { ApiRequest } from '../http/createApiClient';
import { createMediaServerClient } from './createMediaServerClient';

const SIGNED_IN = [{ type: 'apiKey', name: 'CustomAuthentication', keyName: 'Authorization', where: 'header' }];
const GET: ApiRequest = { method: 'GET', path: '/Items', extra: { secure: SIGNED_IN } };

it('leads to the servers when there is none, and asks nobody', async () => {
  const { client, onServerMissing, onSignedOut, sendRequest } = openClient({ address: '' });
  await expect(client.send(GET)).rejects.toMatchObject({ kind: 'unknown', message: 'No host configured for api' });
  expect(onServerMissing).toHaveBeenCalledOnce();
  expect(onSignedOut).not.toHaveBeenCalled();
  expect(sendRequest).not.toHaveBeenCalled();
});

it.each([
  ['leads to the sign-in', 'a user is known no more', SIGNED_IN, 1],
  ['leaves the failure to the caller', 'signing in fails', [], 0],
])('%s when %s', async (_, __, secure, times) => {
  const { client, onSignedOut } = openClient({}, () => new Response('Error processing request.', { status: 401 }));
  await expect(client.send({ ...GET, extra: { secure } })).rejects.toMatchObject({ kind: 'status' });
  expect(onSignedOut).toHaveBeenCalledTimes(times);
});

it('sends the headers of the moment, and the keys that an operation asks for', async () => {
  const headers: Record<string, string | undefined> = { Authorization: 'before', 'X-Absent': undefined };
  const keys = new Map([['proxy', 'k3y']]);
  const { client, sendRequest } = openClient({ headers, keys });
  headers.Authorization = 'after';
  const secure = ['query', 'header'].map(where => ({ type: 'apiKey', name: 'proxy', keyName: 'X-Key', where }));
  await client.send({ ...GET, extra: { secure: [...SIGNED_IN, ...secure] } });
  expect(sendRequest.mock.lastCall![0]).toMatchObject({
    url: 'http://tv.example/Items?X-Key=k3y',
    headers: { Authorization: 'after', 'X-Key': 'k3y' },
  });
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

it.each([
  ['/Items', 'refresh'],
  ['/SessionsOfYoga', 'refresh'],
  ['/Videos/{itemId}/Trickplay/{width}/{index}.jpg', 'force'],
  ['/discover/genreslider/tv', 'force'],
  ['/music/lyrics', 'force'],
  ['/music/lyrics/more', 'refresh'],
  ['/System/Info/Public', undefined],
  ['/QuickConnect/Connect', undefined],
  ['/Sessions', undefined],
  ['/Devices', undefined],
  ['/Auth/Keys', undefined],
  ['/auth/me', undefined],
])('lets the store answer for %s: %s', async (path, policy) => {
  const { client, sendRequest } = openClient({ owner: 'home ada' });
  const pathValues = { itemId: '1', width: '320', index: '0' };
  await client.send({ ...GET, path, pathValues });
  expect(sendRequest.mock.lastCall![0].cache).toEqual(policy && { owner: 'home ada', policy });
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
