import { expect, it } from 'vitest';
import { STOPPED } from '../PlaybackState';
import { createItemEntry } from '../queue/QueueEntry';
import { createTestItem } from '../testing/createTestItem';
import { openPlayback } from '../testing/openPlayback';
import { controlWindowCalls } from './controlWindowCalls';
import { writePlaybackState } from './playbackStateJson';

const FILMS = ['One', 'Two', 'Three'].map(id => createTestItem(id, { RunTimeTicks: 6_000_000_000 }));
const queue = ['One', 'Two', 'Three'].map(id => createItemEntry({ id, name: id, type: 'movie', mediaType: 'video' }));

it('plays what it is handed, does what it is told, and is ready for more once that is over', async () => {
  const app = openPlayback(FILMS, { seconds: 600 });
  const calls = controlWindowCalls(app.playback);
  const handOver = (positionMs: number, changes: object) => {
    const playbackState = writePlaybackState({ state: { ...STOPPED, queue, ...changes }, positionMs });
    return calls.initialize(JSON.stringify({ baseUrl: 'https://elsewhere.example', playbackState }));
  };
  const look = async (answer: unknown) => {
    expect(await answer).toBe(true);
    await app.pass(2000);
    return app.look().replace(/\d$/, '');
  };

  for (const nothing of ['', '{}', '{"playbackState":{}}'])
    expect(await look(calls.initialize(nothing))).toBe('Nothing Stopped ');
  expect(await look(handOver(60_000, { currentItemIndex: 1, status: 'Paused' }))).toBe('Two Playing 6');
  expect(await look(calls.playbackSeek(90_000))).toBe('Two Playing 9');
  expect(await look(calls.playbackPause(undefined))).toBe('Two Paused 9');
  expect(await look(calls.playbackNext(undefined))).toMatch(/^Three/);
  for (const unreadable of ['{', '{"playbackState":{"queue":[7]}}'])
    expect(() => calls.initialize(unreadable)).toThrow();
  expect(await look(handOver(30_000, {}))).toBe('One Playing 3');
  expect(await look(calls.shutdownNow())).toBe('Nothing Stopped ');
  expect(await look(handOver(30_000, {}))).toBe('One Playing 3');
  expect(await look(handOver(0, { queue: [] }))).toBe('Nothing Stopped ');
});
