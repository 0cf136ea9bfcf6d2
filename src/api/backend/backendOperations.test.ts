import { expect, it, vi } from 'vitest';
import type { SendRequest } from '../../platform/Requests';
import { ask } from '../ask';
import { backendOperations } from './backendOperations';
import { createBackendClient } from './createBackendClient';

it('asks for a month of the calendar, as the user that it knows', async () => {
  const { client, sendRequest } = openClient([{ first_aired: '2026-03-07T01:00:00Z', show: { title: 'Low Tide' } }]);
  const [episode] = (await ask(client, backendOperations.getCalendarShows, { startDate: '2026-03-01', days: 31 }))!;
  expect(episode).toMatchObject({ firstAired: '2026-03-07T01:00:00.000Z', show_: { title: 'Low Tide' } });
  expect(sendRequest.mock.lastCall![0]).toMatchObject({
    url: 'https://backend.example/trakt/calendar/shows?startDate=2026-03-01&days=31',
    headers: { Authorization: 'Bearer t0ken' },
  });
});

it('keeps lyrics, and nothing of a sign-in', async () => {
  const { client, sendRequest } = openClient({});
  const song = { artistName: 'Ada', trackName: 'Harbour', albumName: '', duration: 245 };
  await ask(client, backendOperations.getLyrics, song);
  await ask(client, backendOperations.getTrendingMovies, { page: 1, limit: 7 });
  await ask(client, backendOperations.getDeviceCode);
  await ask(client, backendOperations.pollDeviceToken, { code: 'd3v1c3' });
  await ask(client, backendOperations.getTraktUser);
  const policies = sendRequest.mock.calls.map(([{ cache }]) => cache?.policy);
  expect(policies).toEqual(['force', 'refresh', undefined, undefined, undefined]);
});

function openClient(json: unknown) {
  const sendRequest = vi.fn<SendRequest>(async () => Response.json(json));
  const address = 'https://backend.example';
  return { client: createBackendClient({ address, sendRequest, token: 't0ken', owner: 'ada' }), sendRequest };
}
