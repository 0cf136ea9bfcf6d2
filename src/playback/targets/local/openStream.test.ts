import { expect, it } from 'vitest';
import { createItemEntry } from '../../queue/QueueEntry';
import { createTestItem } from '../../testing/createTestItem';
import { TestServer } from '../../testing/TestServer';
import { openStream } from './openStream';

it.each([
  ['/1.srt', 'https://films.example/1.srt', true],
  ['https://films.example/2.srt', 'https://films.example/2.srt', true],
  ['https://other.example/3.srt', 'https://other.example/3.srt', false],
  ['@other.example/4.srt', 'https://films.example/@other.example/4.srt', true],
  ['//other.example/5.srt', 'https://films.example/other.example/5.srt', true],
])('takes the sign-in only to the server itself: %s', async (place, url, isSignedIn) => {
  const server = new TestServer([createTestItem('Salt')]);
  const account = {
    server,
    userId: 'anna',
    isAdministrator: false,
    deviceId: 'pc',
    streamHeaders: { token: 'secret' },
  };
  const opened: unknown[] = [];
  const host = {
    startPlayer: async () => '',
    openStream: async (...asked: unknown[]) => String(opened.push(asked)),
    closeStream: async () => {},
  };
  const surroundings = {
    ...{ host, readAccount: () => account, isServerReachable: () => true },
    ...{ readSubtitles: async () => undefined, log: () => {} },
  };
  const stream = await openStream(surroundings, createItemEntry(server.find('Salt')), {});
  await stream.openBeside(place);
  expect(opened.at(-1)).toEqual([url, isSignedIn ? { token: 'secret' } : {}]);
});
