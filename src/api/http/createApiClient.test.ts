import { inspect } from 'node:util';
import { expect, it, vi } from 'vitest';
import type { SendRequest } from '../../platform/Requests';
import type { ApiError } from './ApiError';
import type { ApiRequest } from './ApiRequest';
import { type ApiHook, createApiClient } from './createApiClient';

it('writes addresses that servers read as they were meant', async () => {
  const { client, sendRequest } = openClient();
  await client.send({
    method: 'POST',
    path: '/Items/{itemId}/Similar',
    pathValues: { itemId: 'a/b?c' },
    query: {
      fields: ['Genres', 'Path'],
      limit: 5,
      isHd: false,
      searchTerm: 'Tom & Jerry',
      parentId: undefined,
      ids: [],
    },
    body: { Name: 'Ada' },
  });
  expect(sendRequest.mock.lastCall![0]).toMatchObject({
    method: 'POST',
    url: 'http://tv.example/base/Items/a%2Fb%3Fc/Similar?fields=Genres&fields=Path&limit=5&isHd=false&searchTerm=Tom+%26+Jerry',
    headers: { 'content-type': 'application/json' },
    body: '{"Name":"Ada"}',
  });
});

it.each<[why: string, request: Partial<ApiRequest>]>([
  ['an id leads elsewhere', { path: '/Items/{itemId}', pathValues: { itemId: '..' } }],
  ['an id is missing', { path: '/Items/{itemId}' }],
  ['the body is no JSON', { body: 1n }],
])('sends nothing when %s', async (_, request) => {
  const { client, sendRequest } = openClient();
  await expect(client.send({ method: 'POST', path: '/Items', ...request })).rejects.toMatchObject({
    kind: 'unknown',
    request,
    cause: expect.any(TypeError),
  });
  expect(sendRequest).not.toHaveBeenCalled();
});

it.each<[what: string, response: () => Response, data: unknown]>([
  ['JSON', () => Response.json({ Name: 'Ada' }), { Name: 'Ada' }],
  ['text', () => new Response('Error processing request.'), 'Error processing request.'],
  ['nothing', () => new Response(null, { status: 204 }), undefined],
])('reads %s', async (_, response, data) => {
  expect((await openClient(response).client.send(GET)).data).toEqual(data);
});

it('reads bytes, but not in place of an error', async () => {
  const wantsBytes: ApiRequest = { ...GET, wants: 'bytes' };
  const good = openClient(() => new Response('tile')).client;
  expect((await good.send(wantsBytes)).data).toEqual(new TextEncoder().encode('tile'));
  const bad = openClient(() => new Response('gone', { status: 404 })).client;
  await expect(bad.send(wantsBytes)).rejects.toMatchObject({ kind: 'status', answer: { data: 'gone' } });
});

it('tells all about a failure but the secrets', async () => {
  const { client } = openClient(() =>
    Response.json({ message: 'No' }, { status: 403, headers: { 'retry-after': '5' } }),
  );
  const request: ApiRequest = { method: 'POST', path: '/Users', query: { ApiKey: 's3cret' }, body: { Pw: 's3cret' } };
  const error: ApiError = await client.send(request).catch(error => error);

  expect(error).toMatchObject({ kind: 'status', request, answer: { data: { message: 'No' } } });
  expect(error.answer!.response.headers.get('retry-after')).toBe('5');
  expect(error.message).toBe('POST http://tv.example/base/Users?ApiKey=***: 403');
  expect(inspect(error, { depth: 9 })).not.toContain('s3cret');
});

it('passes on why there is no answer', async () => {
  const failure = Object.assign(new Error('connect ECONNREFUSED'), { trouble: 'refused' });
  const { client } = openClient(() => Promise.reject(failure));
  await expect(client.send(GET)).rejects.toMatchObject({ kind: 'refused', cause: failure });
  const broken = openClient(
    () => new Response('{"Token":"s3c', { headers: { 'content-type': 'application/json' } }),
  ).client;
  await expect(broken.send(GET)).rejects.toMatchObject({ kind: 'unknown', answer: { data: '{"Token":"s3c' } });
});

it('asks the hooks in their order', async () => {
  const steps: string[] = [];
  const hook = (name: string): ApiHook => ({
    onRequest: request => ({ ...request, path: request.path + name }),
    onAnswer: answer => ({ ...answer, data: answer.data + name }),
    onError: error => void steps.push(name + error.kind),
  });
  let status = 200;
  const { client, sendRequest } = openClient(() => new Response('answer', { status }), [hook('/a'), hook('/b')]);
  expect((await client.send(GET)).data).toBe('answer/a/b');
  expect(sendRequest.mock.lastCall![0].url).toBe('http://tv.example/base/Items/a/b');
  status = 500;
  await client.send(GET).catch(() => {});
  expect(steps).toEqual(['/astatus', '/bstatus']);
});

const GET: ApiRequest = { method: 'GET', path: '/Items' };

function openClient(answer: () => Response | Promise<Response> = () => new Response(), hooks: ApiHook[] = []) {
  const sendRequest = vi.fn<SendRequest>(async () => answer());
  const timeouts = { connectTimeoutMs: 1000, readTimeoutMs: 1000 };
  return {
    client: createApiClient({ address: 'http://tv.example/base/', sendRequest, hooks, ...timeouts }),
    sendRequest,
  };
}
