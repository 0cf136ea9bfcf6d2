import { atom, createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { startSample } from '../../../sample/server/startSample';
import type { ApiClient } from '../../api/http/createApiClient';
import { sendFromTest } from '../../host/http/sendFromTest';
import { serverStateAtom } from '../session';
import { createProbe } from './createProbe';
import { createWatch } from './createWatch';

const probe = createProbe({
  sendRequest: sendFromTest,
  readClientInfo: () => ({ appVersion: '1.0.0', deviceId: 'device', deviceModel: 'Anna’s machine' }),
});

it('sees a server go, start and come back, without being asked', async () => {
  const first = await startSample({ library: EMPTY_LIBRARY });
  const port = Number(new URL(first.address).port);
  await first.stop();
  const { state, onReached } = watch(first.address);
  await expect.poll(state).toBe('unreachable');

  const second = await startSample({ port });
  onTestFinished(second.stop);
  await expect.poll(state).toBe('starting');
  expect(onReached).not.toHaveBeenCalled();
  second.open(EMPTY_LIBRARY);
  await expect.poll(state).toBe('reachable');
  expect(onReached.mock.calls.map(([{ address }, { name }]) => [address, name])).toEqual([
    [first.address, 'Sample library'],
  ]);
});

it('tells a server with a fault from one that is gone', async () => {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  sample.misbehave({ status: 500 });
  const { state } = watch(sample.address);
  await expect.poll(state).toBe('failing');
  sample.misbehave({});
  await expect.poll(state).toBe('reachable');
});

it('asks at once when the network goes or returns, or the user wants it', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }); // by itself it would ask later
  onTestFinished(() => void vi.useRealTimers());
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  const { state, checkServer, onReached } = watch(sample.address);
  await expect.poll(state).toBe('reachable');

  sample.misbehave({ status: 502 });
  window.dispatchEvent(new Event('offline'));
  await expect.poll(state).toBe('unreachable');
  sample.misbehave({});
  checkServer();
  await expect.poll(state).toBe('reachable');
  sample.misbehave({ status: 502 });
  checkServer();
  await expect.poll(state).toBe('unreachable');
  sample.misbehave({});
  window.dispatchEvent(new Event('online'));
  await expect.poll(state).toBe('reachable');
  expect(onReached).toHaveBeenCalledTimes(3);
});

it('finds a server back that has hung, though it never answers what it was asked before', async () => {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  const { state, checkServer } = watch(sample.address);
  await expect.poll(state).toBe('reachable');

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  sample.misbehave({ delayMs: 1e9 });
  checkServer();
  vi.advanceTimersByTime(11_000);
  expect(state()).toBe('unreachable');
  sample.misbehave({});
  vi.advanceTimersByTime(5000);
  await expect.poll(state).toBe('reachable');
});

it('follows the user from server to server', async () => {
  const [attic, cellar] = [
    await startSample({ library: EMPTY_LIBRARY }),
    await startSample({ library: EMPTY_LIBRARY }),
  ];
  for (const sample of [attic, cellar]) onTestFinished(sample.stop);
  cellar.misbehave({ status: 502 });
  const { state, use, onReached } = watch(attic.address);
  await expect.poll(state).toBe('reachable');
  const [, , signal] = onReached.mock.lastCall!;

  use(cellar.address);
  expect([state(), signal.aborted]).toEqual(['unknown', true]);
  await expect.poll(state).toBe('unreachable');
  use(undefined);
  expect(state()).toBe('unknown');
});

function watch(address: string) {
  vi.stubGlobal('window', new EventTarget());
  const store = createStore();
  const clientOf = (address: string) => ({ address }) as ApiClient;
  const mediaServerAtom = atom<ApiClient | undefined>(clientOf(address));
  const onReached = vi.fn<Parameters<typeof createWatch>[0]['onReached']>();
  const { startWatch, checkServer } = createWatch({ store, mediaServerAtom, probe, onReached });
  startWatch();
  const use = (next?: string) => store.set(mediaServerAtom, next ? clientOf(next) : undefined);
  onTestFinished(() => use(undefined));
  return { state: () => store.get(serverStateAtom), checkServer, use, onReached };
}
