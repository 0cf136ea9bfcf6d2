import { afterEach, expect, it } from 'vitest';
import type { Library } from '../catalogue/Library';
import { startSample } from './startSample';

const LIBRARY: Library = { views: [], items: [], artists: [], people: [], genres: [], studios: [], extras: {} };
const DEVICE = 'MediaBrowser Client="Quorvin", Device="Test", DeviceId="test-1", Version="1.0.0"';

const ends: (() => Promise<void>)[] = [];
afterEach(() => Promise.all(ends.splice(0).map(end => end())));

it('knows who has signed in', async () => {
  const { address, stop } = await startSample({ library: LIBRARY });
  ends.push(stop);
  const answer = await fetch(`${address}/Users/AuthenticateByName`, {
    method: 'POST',
    headers: { authorization: DEVICE },
    body: JSON.stringify({ Username: 'anna', Pw: 'sample' }),
  });
  const { AccessToken } = (await answer.json()) as { AccessToken: string };

  const me = await fetch(`${address}/users/me`, { headers: { authorization: `${DEVICE}, Token="${AccessToken}"` } });
  expect(await me.json()).toMatchObject({ Name: 'anna' });
  expect((await fetch(`${address}/Users/Me`, { headers: { authorization: DEVICE } })).status).toBe(401);
});
