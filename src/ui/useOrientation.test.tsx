import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { renderHook } from 'vitest-browser-react';
import { useOrientation, useOrientationChange } from './useOrientation';

it('follows the turns of the window', async () => {
  const turns: string[] = [];
  await page.viewport(400, 400);
  const { result } = await renderHook(() => {
    useOrientationChange(orientation => turns.push(orientation));
    return useOrientation();
  });
  expect(result.current).toBe('portrait');

  await page.viewport(401, 400);
  await expect.poll(() => result.current).toBe('landscape');
  await page.viewport(800, 400);
  await page.viewport(300, 400);
  await expect.poll(() => result.current).toBe('portrait');
  expect(turns).toEqual(['landscape', 'portrait']);
});
