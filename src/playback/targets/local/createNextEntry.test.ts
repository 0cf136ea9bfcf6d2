import { expect, it, vi } from 'vitest';
import { createItemEntry } from '../../queue/QueueEntry';
import { createNextEntry } from './createNextEntry';
import { createPlaying } from './Playing';

it('closes what was on its way when something else is chosen', async () => {
  const close = vi.fn(async () => {});
  const stream = { address: '', protocol: 'http', isTranscoded: false, close, openBeside: vi.fn() };
  let answer = () => {};
  const player = { insert: vi.fn(async () => {}), remove: vi.fn(async () => {}) };
  const next = createNextEntry({
    ...player,
    open: entry => new Promise(resolve => (answer = () => resolve(createPlaying(entry, stream)))),
  });
  const [one, two] = [createItemEntry({ id: '1' }), createItemEntry({ id: '2' })];
  const keeping = next.keep(one);
  next.take();
  answer();
  await keeping;
  expect([next.read(), close.mock.calls.length, player.insert.mock.calls.length]).toEqual([undefined, 1, 0]);

  const keepingTwo = next.keep(two);
  answer();
  await keepingTwo;
  expect(next.read()?.entry).toBe(two);
  await next.keep(undefined);
  expect([next.read(), close.mock.calls.length, player.remove.mock.calls.length]).toEqual([undefined, 2, 1]);
});
