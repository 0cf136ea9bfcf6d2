import { expect, it, vi } from 'vitest';
import { openPushService } from './openPushService';

it('comes back at once after a quiet hour, and ever more seldom where it is refused', () => {
  vi.useFakeTimers();
  const ends: (() => void)[] = [];
  const openSocket = vi.fn((_: string, { onEnd }: { onEnd(): void }) => {
    ends.push(onEnd);
    return { send() {}, end() {} };
  });
  const { end } = openPushService('https://push.example', openSocket).listen(() => {});
  for (const pauseMs of [1000, 2000, 4000]) {
    ends.at(-1)!();
    vi.advanceTimersByTime(pauseMs - 1);
    const tries = openSocket.mock.calls.length;
    vi.advanceTimersByTime(1);
    expect(openSocket).toHaveBeenCalledTimes(tries + 1);
  }

  vi.advanceTimersByTime(3_600_000);
  ends.at(-1)!();
  vi.advanceTimersByTime(1000);
  expect(openSocket).toHaveBeenCalledTimes(5);
  ends.at(-1)!();
  end();
  vi.advanceTimersByTime(3_600_000);
  expect(openSocket).toHaveBeenCalledTimes(5);
});
