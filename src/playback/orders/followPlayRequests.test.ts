import { expect, it, onTestFinished, vi } from 'vitest';
import { ApiError } from '../../api/http/ApiError';
import type { ApiClient } from '../../api/http/createApiClient';
import type { PlayItemsIntent } from '../PlayItemsIntent';
import { followPlayRequests } from './followPlayRequests';

const MISSING = 'song 3';
/** As the other versions of a film. */
const UNLISTED = 'song 4';
const LONGEST_ADDRESS = 8192;

it('plays long lists from the song that was asked for, and once what some apps ask for twice', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const played: PlayItemsIntent[] = [];
  const queued: string[] = [];
  const failures: unknown[] = [];
  let isBusy = false;
  let isActive = false;
  const { play } = followPlayRequests({
    async playItems(intent) {
      if (!isBusy) played.push(intent);
      return !isBusy;
    },
    playNext: ([item]) => queued.push(`${item!.id} next`),
    playLast: ([item]) => queued.push(`${item!.id} last`),
    isPlaying: () => isActive,
    readAccount: () => ({ server: SERVER, userId: 'anna', deviceId: 'pc', streamHeaders: {}, isAdministrator: false }),
    log: (_, error) => failures.push(error),
  });
  const itemIds = Array.from({ length: 500 }, (_, index) => `song ${index}`);
  const request = { itemIds, startIndex: 333 };

  isBusy = true;
  await play(request);
  isBusy = false;
  await play(request);
  isActive = true;
  await play(request);
  expect(failures).toEqual([]);
  expect(played).toHaveLength(1);
  const { items, startIndex } = played[0]!;
  expect(items.map(({ id }) => id)).toEqual(itemIds.filter(id => id !== MISSING));
  expect(items[startIndex]!.id).toBe('song 333');

  await play({ itemIds: ['song 1'], playCommand: 'playLast' });
  await play({ itemIds: ['song 2'], playCommand: 'playNext' });
  expect(queued).toEqual(['song 1 last', 'song 2 next']);
  expect(played).toHaveLength(1);

  await play({ ...request, startIndex: 2 });
  vi.advanceTimersByTime(5000);
  await play({ ...request, startIndex: 2 }); // from its beginning
  isActive = false;
  await play({ ...request, playCommand: 'playLast' });
  expect(played.map(({ startIndex }) => startIndex)).toEqual([332, 2, 2, 332]);
});

it('plays what was asked for last, also where the server answers sooner about that', async () => {
  const played: (string | undefined)[] = [];
  let answer = () => {};
  const server: ApiClient = {
    ...SERVER,
    async send(request) {
      if (String(request.query!.ids) === 'slow') await new Promise<void>(resolve => (answer = resolve));
      return SERVER.send(request);
    },
  };
  const { play } = followPlayRequests({
    playItems: async ({ items }) => played.push(items[0]!.id) > 0,
    playNext: () => {},
    playLast: () => {},
    isPlaying: () => false,
    readAccount: () => ({ server, userId: 'anna', deviceId: 'pc', streamHeaders: {}, isAdministrator: false }),
    log: (_, error) => expect.fail(String(error)),
  });
  const first = play({ itemIds: ['slow'] });
  await play({ itemIds: ['quick'] });
  answer();
  await first;
  expect(played).toEqual(['quick']);
});

/** Refuses long addresses, and answers in an order of its own. */
const SERVER: ApiClient = {
  address: 'https://films.example',
  async send(request) {
    const response = new Response(null, { status: request.pathValues?.itemId === MISSING ? 404 : 200 });
    if (!response.ok) throw new ApiError('status', '404', { request, answer: { request, response, data: undefined } });
    if (request.pathValues) return { request, response, data: request.read!({ Id: request.pathValues.itemId }) };
    const ids = request.query!.ids as string[];
    if (ids.map(id => `&ids=${id.padEnd(32)}`).join('').length > LONGEST_ADDRESS) throw new Error('Too long');
    const Items = ids.filter(id => id !== MISSING && id !== UNLISTED).map(Id => ({ Id }));
    return { request, response, data: request.read!({ Items: Items.reverse() }) };
  },
};
