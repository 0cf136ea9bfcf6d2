import { createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { createSkips } from './createSkips';

it('jumps at once, unless each jump costs the server much, and never ends the film', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let [seconds, duration, isQuick]: [number, number | undefined, boolean] = [100, 120, true];
  const jumps: number[] = [];
  const store = createStore();
  const { skip, pendingAtom, isSkippingAtom } = createSkips(store, {
    readSeconds: () => seconds,
    readDuration: () => duration,
    isQuick: () => isQuick,
    async seek(to) {
      jumps.push(to);
      seconds = to;
    },
  });
  skip(-15);
  skip(-15);
  skip(600);
  expect(jumps).toEqual([85, 70, 115]);

  isQuick = false;
  skip(-15);
  vi.advanceTimersByTime(499);
  skip(-600);
  expect(store.get(pendingAtom)).toBe(-615);
  vi.advanceTimersByTime(500);
  duration = undefined; // a live channel
  skip(160);
  vi.advanceTimersByTime(500);
  expect(jumps.slice(3)).toEqual([0, 160]);
  expect([store.get(pendingAtom), store.get(isSkippingAtom)]).toEqual([0, true]);
  vi.advanceTimersByTime(500);
  expect(store.get(isSkippingAtom)).toBe(false);
});
