import { createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { createSkips } from './createSkips';

it('turns several presses into one jump that stays inside the film', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let duration: number | undefined = 120;
  const seek = vi.fn(async () => {});
  const store = createStore();
  const { skip, pendingAtom } = createSkips(store, { readSeconds: () => 100, readDuration: () => duration, seek });

  skip(15);
  vi.advanceTimersByTime(499);
  skip(15);
  skip(-15);
  expect(store.get(pendingAtom)).toBe(15);
  vi.advanceTimersByTime(499);
  expect(seek).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  skip(60);
  vi.advanceTimersByTime(500);
  skip(-600);
  vi.advanceTimersByTime(500);
  duration = undefined; // a live channel
  skip(60);
  vi.advanceTimersByTime(500);
  expect(seek.mock.calls).toEqual([[115], [120], [0], [160]]);
  expect(store.get(pendingAtom)).toBe(0);
});
