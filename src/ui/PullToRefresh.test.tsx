import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Select } from './controls/Select';
import { PullToRefresh } from './PullToRefresh';

it('fills a page anew that a finger draws down, but not from an open list', async () => {
  const refresh = vi.fn(async () => {});
  await render(
    <div data-scroller="">
      <PullToRefresh onRefresh={refresh} />
      <Select label="Sort by" options={[{ value: 1, text: 'Name' }]} value={1} onChange={() => {}} />
    </div>,
  );
  await userEvent.click(page.getByRole('button', { name: 'Sort by' }));
  drawDown(page.getByRole('option').element());
  expect(refresh).not.toHaveBeenCalled();
  drawDown(page.getByRole('button', { name: 'Sort by' }).element());
  expect(refresh).toHaveBeenCalledOnce();
});

function drawDown(target: Element): void {
  const touch = (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 0, target, clientY })];
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true }));
  };
  touch('touchstart', 0);
  touch('touchmove', 100);
  touch('touchend', 100);
}
