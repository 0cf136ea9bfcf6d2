import { expect, it } from 'vitest';
import { hideSecrets } from './hideSecrets';

it.each([
  ['GET http://tv.example/socket?ApiKey=s3cret&deviceId=7', 'GET http://tv.example/socket?ApiKey=***&deviceId=7'],
  ['http://tv.example/QuickConnect/Connect?secret=s3cret', 'http://tv.example/QuickConnect/Connect?secret=***'],
  [
    'https://backend.example/trakt/device/token/poll?code=s3cret',
    'https://backend.example/trakt/device/token/poll?code=***',
  ],
  [
    'http://tv.example/x?region=de&code=s3cret#top: 404, code: 7',
    'http://tv.example/x?region=de&code=***#top: 404, code: 7',
  ],
  ['https://ada:s3cret@tv.example/web', 'https://***@tv.example/web'],
  ['MediaBrowser Client="Quorvin", Token="s3cret"', 'MediaBrowser Client="Quorvin", Token=***'],
  ['Authorization: MediaBrowser Token="s3cret"\nAccept: */*', 'Authorization: ***\nAccept: */*'],
  ['x-set-cookie: connect.sid=s3cret; Path=/', 'x-set-cookie: ***'],
  ['["cookie","connect.sid=s3cret"]', '["cookie","connect.sid=***"]'],
  ['["authorization","Bearer s3cret"]', '["authorization","Bearer ***"]'],
  ['{"Username":"ada","Pw":"s3\\"cret","x":1}', '{"Username":"ada","Pw":***,"x":1}'],
  [JSON.stringify({ body: '{"Pw":"s3cret","x":1}' }), '{"body":"{\\"Pw\\":***,\\"x\\":1}"}'],
  [
    JSON.stringify('/Items?ApiKey=s3cret\n  at a\nCookie: sid=s3cret\n'),
    '"/Items?ApiKey=***\\n  at a\\nCookie: ***\\n"',
  ],
  ['login?to=http%3A%2F%2Ftv%2Fsocket%3FApiKey%3Ds3cret%26id%3D7', 'login?to=http://tv/socket?ApiKey=***&id=7'],
  ['to=%252Fsocket%253FApiKey%253Ds3cret and more', 'to=/socket?ApiKey=*** and more'],
  ['to=http%3A%2F%2Ftv%2FItems%3Fid%3D7', 'to=http%3A%2F%2Ftv%2FItems%3Fid%3D7'],
  ['["x","Basic YWRhOnMzY3JldA=="], Basic settings', '["x","Basic ***"], Basic settings'],
  ["{ device_code: 's3cret', id: 7 }", '{ device_code: ***, id: 7 }'],
  ['Items?parentId=7&sortBy=Name: 503', 'Items?parentId=7&sortBy=Name: 503'],
])('keeps secrets out of %s', (text, safe) => {
  expect(hideSecrets(text)).toBe(safe);
});

it.each([
  ['one long word', 'x'.repeat(1_000_000)],
  ['an address that is encoded without end', `%${'25'.repeat(500_000)}3D`],
])('holds nobody up with %s', (_, text) => {
  const startedAt = performance.now();
  hideSecrets(text);
  expect(performance.now() - startedAt).toBeLessThan(5000);
});
