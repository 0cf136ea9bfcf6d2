import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { renderHook } from 'vitest-browser-react';
import { useLayout } from './useLayout';

it('counts a width that is exactly a breakpoint to the wider layout', async () => {
  const { result } = await renderHook(() => useLayout());
  for (const [width, layout] of Object.entries({
    239: { breakpoint: 'enlarged', isEnlarged: true, isCompact: true, isMediumOrSmaller: true },
    575: { breakpoint: 'xs', isEnlarged: false, isCompact: true, isMediumOrSmaller: true },
    767: { breakpoint: 'sm', isEnlarged: false, isCompact: true, isMediumOrSmaller: true },
    768: { breakpoint: 'md', isEnlarged: false, isCompact: false, isMediumOrSmaller: true },
    992: { breakpoint: 'lg', isEnlarged: false, isCompact: false, isMediumOrSmaller: false },
    1400: { breakpoint: 'xxl', isEnlarged: false, isCompact: false, isMediumOrSmaller: false },
  })) {
    await page.viewport(Number(width), 500);
    await expect.poll(() => result.current).toEqual(layout);
  }
});
