import { expect, it, vi } from 'vitest';
import { ApiError } from '../../api/http/ApiError';
import { store } from '../../core/host';
import { serverStateAtom } from '../../session/session';
import { orFromHere } from './orFromHere';

const request = { method: 'GET', path: '/' } as const;
const away = new ApiError('refused', 'Nobody is there', { request });
const gone = new ApiError('status', '404', {
  request,
  answer: { request, response: new Response(null, { status: 404 }), data: undefined },
});

it.each([
  ['the server’s answer', async () => 'server', 'here', 'server'],
  ['what is here while the server is away', () => Promise.reject(away), 'here', 'here'],
  ['the failure where nothing is here', () => Promise.reject(away), undefined, away],
  ['the server’s word that it is gone', () => Promise.reject(gone), 'here', gone],
])('gives %s', async (_, ask, here, expected) => {
  expect(await orFromHere<string>(ask(), async () => here).catch(error => error)).toBe(expected);
});

it('waits for a question that is swallowed only until the server is known to be away', async () => {
  vi.useFakeTimers();
  const found = vi.fn();
  void orFromHere(new Promise(() => {}), async () => 'here').then(found);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(found).not.toHaveBeenCalled(); // it may be slow
  store.set(serverStateAtom, 'unreachable');
  await vi.advanceTimersByTimeAsync(0);
  expect(found).toHaveBeenCalledWith('here');
  vi.useRealTimers();
});
