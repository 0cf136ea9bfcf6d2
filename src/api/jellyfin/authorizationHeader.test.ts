import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { startSample } from '../../../sample/server/startSample';
import { authorizationHeader } from './authorizationHeader';

it.each([
  ['компьютер', 'компьютер'],
  ['Anna’s "big" machine, 100%+', 'Anna\'s "big" machine, 100%+'],
])('signs in from a machine of any name: %s', async (deviceModel, seen) => {
  const sample = await startSample({
    library: EMPTY_LIBRARY,
  });
  onTestFinished(sample.stop);
  const answer = await fetch(`${sample.address}/Users/AuthenticateByName`, {
    method: 'POST',
    headers: { authorization: authorizationHeader({ appVersion: '1.0.0', deviceId: 'a1', deviceModel }) },
    body: JSON.stringify({ Username: 'anna', Pw: 'sample' }),
  });
  expect(await answer.json()).toMatchObject({ SessionInfo: { DeviceName: seen } });
});
