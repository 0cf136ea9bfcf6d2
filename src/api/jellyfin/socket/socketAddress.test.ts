import { expect, it } from 'vitest';
import { socketAddress } from './socketAddress';

it.each([
  ['http://tv.example:8096', 'ws://tv.example:8096/socket?ApiKey=a%2Bb&deviceId=d1'],
  ['https://example.org/media', 'wss://example.org/media/socket?ApiKey=a%2Bb&deviceId=d1'],
])('of %s is %s', (address, expected) => {
  expect(socketAddress({ address, token: 'a+b', deviceId: 'd1' })).toBe(expected);
});
