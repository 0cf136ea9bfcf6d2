import { expect, it, onTestFinished, vi } from 'vitest';
import { noteHeard } from '../http/heardAt';
import { leaveSilent } from './leaveSilent';

it('gives up on a server that answers nothing, sooner the next time, and waits for one that is only slow', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const poster = 'http://tv/poster';
  const ask = () => {
    const leave = vi.fn();
    const load = (signal: AbortSignal) =>
      new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
    leaveSilent(poster, new AbortController().signal, load).catch(leave);
    return leave;
  };
  const first = ask();
  await vi.advanceTimersByTimeAsync(4000);
  expect(first).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(first).toHaveBeenCalled();
  const second = ask();
  await vi.advanceTimersByTimeAsync(500);
  expect(second).toHaveBeenCalled();

  noteHeard(poster);
  await vi.advanceTimersByTimeAsync(1);
  const slow = ask();
  for (let seconds = 0; seconds < 60; seconds += 4) {
    await vi.advanceTimersByTimeAsync(4000);
    noteHeard('http://tv/Items');
  }
  expect(slow).not.toHaveBeenCalled();
});
