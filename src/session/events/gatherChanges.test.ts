import { expect, it, onTestFinished, vi } from 'vitest';
import { gatherChanges } from './gatherChanges';

it('tells the first change at once and a flood of others in few goes, without losing any', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const tell = vi.fn<Parameters<typeof gatherChanges>[0]>();
  const hear = gatherChanges(tell);
  for (let id = 0; id < 1000; id++) {
    hear({ itemsUpdated: [`${id}`], itemsRemoved: ['film'] });
    expect(tell).toHaveBeenCalled();
    vi.advanceTimersByTime(10);
  }
  vi.advanceTimersByTime(60_000);
  expect(tell.mock.calls.length).toBeLessThan(5);
  const updated = tell.mock.calls.flatMap(([{ itemsUpdated = [] }]) => itemsUpdated);
  expect(updated).toEqual(Array.from({ length: 1000 }, (_, id) => `${id}`));
  expect(tell.mock.lastCall![0].itemsRemoved).toEqual(['film']);

  hear({ itemsAdded: ['later'] });
  expect(tell).toHaveBeenLastCalledWith({ itemsAdded: ['later'] });
});
