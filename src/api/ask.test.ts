import { expect, it, vi } from 'vitest';
import type { SendRequest } from '../platform/Requests';
import { ask } from './ask';
import { createMediaServerClient } from './jellyfin/createMediaServerClient';
import { allItemFields, operations } from './jellyfin/operations';

it('sends what the caller says, what is usual, and what is always the same', async () => {
  const { client, sent } = openClient();
  await ask(client, operations.getItems);
  expect(sent()).toBe('GET /Items?enableTotalRecordCount=true&enableImages=true');
  await ask(client, operations.getItems, {
    fields: ['overview', 'canDelete'],
    enableTotalRecordCount: false,
    searchTerm: 'Tom & Jerry',
  });
  expect(sent()).toBe(
    'GET /Items?searchTerm=Tom+%26+Jerry&fields=Overview&fields=CanDelete&enableTotalRecordCount=false&enableImages=true',
  );
  await ask(client, operations.markPlayed, { itemId: 'a/b', userId: 'ada' });
  expect(sent()).toBe('POST /UserPlayedItems/a%2Fb?userId=ada');

  await ask(client, operations.getItems, { fields: allItemFields });
  const fields = new URL(sent().slice(4), 'http://tv').searchParams.getAll('fields');
  expect([fields.length, fields[0], fields.at(-1)]).toEqual([61, 'AirTime', 'unknown_default_open_api']);
});

it('writes bodies and reads answers as the server does', async () => {
  const { client, sendRequest } = openClient(() => Response.json({ AccessToken: 't', User: { Name: 'Ada' } }));
  const result = await ask(client, operations.authenticateUserByName, { body: { username: 'ada', pw: 'secret' } });
  expect(result).toEqual({ accessToken: 't', user: { name: 'Ada' } });
  expect(sendRequest.mock.lastCall![0].body).toBe('{"Username":"ada","Pw":"secret"}');

  const kept = { Id: 'x', CustomPrefs: { theme: 'dark' }, FromTheFuture: null };
  await ask(client, operations.updateDisplayPreferences, { userId: 'ada', body: kept });
  expect(JSON.parse(String(sendRequest.mock.lastCall![0].body))).toEqual(kept);
});

it('takes no more entries than it has asked for', async () => {
  const films = Array.from({ length: 20 }, (_, index) => ({ Id: `${index}` }));
  const page = openClient(() => Response.json({ Items: films, TotalRecordCount: 20 })).client;
  const found = await ask(page, operations.getItems, { limit: 2 });
  expect(found).toMatchObject({ items: [{ id: '0' }, { id: '1' }], totalRecordCount: 20 });
  expect((await ask(page, operations.getItems))!.items).toHaveLength(20);

  const rows = openClient(() => Response.json(films.map(() => ({ Items: films })))).client;
  const rowsFound = await ask(rows, operations.getMovieRecommendations, { userId: 'ada', fields: [] });
  expect(rowsFound!.map(({ items }) => items!.length)).toEqual(Array(9).fill(10));
});

it('leads to the sign-in only where somebody must be signed in', async () => {
  const { client, onSignedOut } = openClient(() => new Response(null, { status: 401 }));
  await expect(ask(client, operations.authenticateUserByName, { body: {} })).rejects.toMatchObject({ kind: 'status' });
  await expect(ask(client, operations.isQuickConnectEnabled)).rejects.toMatchObject({ kind: 'status' });
  expect(onSignedOut).not.toHaveBeenCalled();
  await expect(ask(client, operations.getSystemInfo)).rejects.toMatchObject({ kind: 'status' });
  expect(onSignedOut).toHaveBeenCalledOnce();
});

it('tells of an answer that is none, but not of an empty one', async () => {
  const empty = openClient(() => new Response(null, { status: 204 })).client;
  expect(await ask(empty, operations.getUserViews, { userId: 'ada' })).toBeUndefined();

  const odd = openClient(() => Response.json({ Items: 'none' })).client;
  await expect(ask(odd, operations.getUserViews, { userId: 'ada' })).rejects.toMatchObject({
    kind: 'unknown',
    request: { path: '/UserViews' },
    answer: { response: { status: 200 } },
    cause: expect.any(Error),
  });
});

it('sends nothing that no server could read', async () => {
  const { client, sendRequest } = openClient();
  await expect(ask(client, operations.getItems, { limit: 2.5 })).rejects.toMatchObject({
    kind: 'unknown',
    request: { path: '/Items' },
    cause: expect.any(RangeError),
  });
  expect(sendRequest).not.toHaveBeenCalled();
});

function openClient(answer = () => Response.json({})) {
  const sendRequest = vi.fn<SendRequest>(async () => answer());
  const onSignedOut = vi.fn();
  const log = { debug() {}, warning() {} };
  const calls = { sendRequest, log, onServerMissing() {}, onSignedOut };
  return {
    client: createMediaServerClient({ address: 'http://tv', headers: {}, ...calls }),
    sendRequest,
    onSignedOut,
    sent: () => {
      const { method, url } = sendRequest.mock.lastCall![0];
      return `${method} ${url.replace('http://tv', '')}`;
    },
  };
}
