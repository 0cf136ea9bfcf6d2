import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../../../../ui/theme/base.css';
import '../../../../ui/theme/tokens.css';
import { SungLines } from './SungLines';

const LINES = Array.from({ length: 60 }, (_, index) => ({ seconds: index * 4, text: `Line ${index}` }));

it('keeps the sung line in the middle, except while the user reads elsewhere', async () => {
  const onJump = vi.fn();
  const show = (sung: number) => (
    <div style={{ height: 400 }}>
      <SungLines words={LINES} sung={sung} onJump={onJump} />
    </div>
  );
  const { rerender } = await render(show(30));
  await expect.poll(() => distanceFromMiddle(30)).toBeLessThan(5);
  await rerender(show(31));
  await expect.poll(() => distanceFromMiddle(31)).toBeLessThan(5);

  const list = page.getByRole('list');
  await userEvent.wheel(list, { delta: { y: -600 } });
  await rerender(show(32));
  await expect.poll(() => distanceFromMiddle(32)).toBeGreaterThan(300);
  await expect.poll(() => distanceFromMiddle(32)).toBeLessThan(5);

  await page.getByRole('button', { name: 'Line 33' }).click();
  expect(onJump).toHaveBeenCalledExactlyOnceWith(132);
});

it('stays where a finger reads, however slowly that scrolls', async () => {
  await render(
    <div style={{ height: 400 }}>
      <SungLines words={LINES} sung={30} onJump={vi.fn()} />
    </div>,
  );
  await expect.poll(() => distanceFromMiddle(30)).toBeLessThan(5);
  const list = page.getByRole('list').element();
  const goBack = vi.spyOn(list, 'scrollTo');
  const tell = (event: string) => list.dispatchEvent(new Event(event, { bubbles: true }));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  tell('pointerdown');
  tell('pointercancel'); // as the browser does once the finger scrolls
  vi.advanceTimersByTime(3000);
  expect(goBack).not.toHaveBeenCalled();
  tell('touchend');
  vi.advanceTimersByTime(1500);
  expect(goBack).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

function distanceFromMiddle(line: number): number {
  const [list, button] = [page.getByRole('list'), page.getByRole('button', { name: `Line ${line}`, exact: true })].map(
    it => it.element().getBoundingClientRect(),
  ) as [DOMRect, DOMRect];
  return Math.abs(list.top + list.height / 2 - button.top - button.height / 2);
}
