import { expect, it, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { playback } from '../../../playback/playback';
import type { useItem } from '../ItemPage';
import { useAutoplay } from './useAutoplay';

type Page = ReturnType<typeof useItem>;

it('plays once for each time that the user has the item loaded, also after a failure', async () => {
  const playItems = vi.spyOn(playback, 'playItems').mockResolvedValue(true);
  let current: Page;
  const hook = await renderHook((page?: Page) => useAutoplay(page!, true), {
    initialProps: { status: 'loading', item: { name: 'What the card knew' }, renew: async () => {} },
  });
  const show = (status: Page['status'], name: string) => {
    current = { status, item: { name }, renew: async () => show('loaded', 'Renewed by the user') };
    return hook.rerender(current);
  };
  expect(playItems).not.toHaveBeenCalled();
  await show('failed', 'What the card knew');
  expect(playItems).not.toHaveBeenCalled();

  await hook.result.current();
  expect(playItems).toHaveBeenCalledTimes(1);
  await show('loaded', 'Changed on the server');
  expect(playItems).toHaveBeenCalledTimes(1);
  await hook.result.current();
  expect(playItems).toHaveBeenCalledTimes(2);
});
