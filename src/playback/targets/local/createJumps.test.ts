import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { createJumps } from './createJumps';

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it('shows a picture of each place on the way, and exactly the last one', () => {
  const { jumps, point, made } = openJumps();
  for (const seconds of [10, 20, 30]) point(seconds);
  jumps.arrived();
  point(40);
  jumps.arrived();
  jumps.arrived();
  expect(made).toEqual(['10', 'near 30', 'near 40', '40']);
  jumps.arrived();
  expect(jumps.isUnderWay()).toBe(false);
});

it('goes straight to the last place where a picture takes long, and forgets a jump that fails', async () => {
  const { jumps, point, made, onLong, fail } = openJumps();
  point(10);
  point(20);
  await vi.advanceTimersByTimeAsync(700);
  point(30);
  expect(made).toEqual(['10', '20', '30']);
  expect([jumps.isLong(), onLong.mock.calls.length]).toEqual([true, 1]);
  jumps.arrived();

  fail();
  point(40);
  await vi.advanceTimersByTimeAsync(1000);
  expect([jumps.isUnderWay(), onLong.mock.calls.length]).toEqual([false, 1]);
});

function openJumps() {
  let [goal, hasFailed] = [0, false];
  const made: string[] = [];
  const onLong = vi.fn();
  const jumps = createJumps({
    readGoal: () => goal,
    async seek(seconds, isExact) {
      if (hasFailed) throw new Error('Nothing is open');
      made.push(`${isExact ? '' : 'near '}${seconds}`);
    },
    onLong,
    log: () => {},
  });
  return {
    ...{ jumps, made, onLong },
    /** The user drags to there. */
    point(seconds: number): void {
      goal = seconds;
      void jumps.follow();
    },
    fail(): void {
      hasFailed = true;
    },
  };
}
