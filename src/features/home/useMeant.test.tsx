import { expect, it, onTestFinished, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useMeant } from './useMeant';

it('plays the title that was there when the thumb went down, also when another one comes up just then', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const title = (id: string) => ({ id }) as BaseItemDto;
  const first = { id: 'Salt', isChosen: false };
  const { result, rerender, act } = await renderHook(({ id, isChosen }: typeof first = first) =>
    useMeant(title(id), isChosen),
  );
  await rerender({ id: 'Fathom Line', isChosen: false });
  expect(result.current.id).toBe('Salt');
  await act(() => void vi.advanceTimersByTime(1000));
  expect(result.current.id).toBe('Fathom Line');
  await rerender({ id: 'Harbour', isChosen: true });
  expect(result.current.id).toBe('Harbour');
});
