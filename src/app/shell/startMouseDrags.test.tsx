import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { startMouseDrags } from './startMouseDrags';

const SNAPPING = 'ul { scroll-snap-type: x mandatory }';
const ROW = { display: 'flex', width: 400, padding: 0, overflow: 'auto hidden' };
const CARD = { flex: 'none', width: 100, height: 100, scrollSnapAlign: 'start' };

it('moves a row by the mouse to a whole card, and presses none on the way', async () => {
  onTestFinished(startMouseDrags());
  const press = vi.fn();
  await render(
    <ul style={ROW}>
      <style>{SNAPPING}</style>
      {Array.from({ length: 12 }, (_, i) => (
        <li key={i} style={CARD}>
          <button type="button" style={{ width: 100, height: 100 }} onClick={() => press(i)}>
            Card {i}
          </button>
        </li>
      ))}
    </ul>,
  );
  const row = page.getByRole('list').element() as HTMLElement;
  const card = (index: number) => page.getByRole('button', { name: `Card ${index}`, exact: true });
  await userEvent.dragAndDrop(card(3), card(1), { sourcePosition: { x: 50, y: 50 }, targetPosition: { x: 20, y: 50 } });
  expect(row.scrollLeft).toBeGreaterThan(100);
  await expect.poll(() => getComputedStyle(row).scrollSnapType).toBe('x mandatory');
  expect(row.scrollLeft % 100).toBe(0);
  expect(press).not.toHaveBeenCalled();

  await userEvent.dragAndDrop(card(3), card(5)); // back to the start, and against it
  await userEvent.dragAndDrop(card(0), card(3));
  await expect.poll(() => row.scrollLeft).toBe(0);
  await expect.poll(() => getComputedStyle(row).scrollSnapType).toBe('x mandatory');
  expect(press).not.toHaveBeenCalled();

  await card(5).click();
  expect(press).toHaveBeenCalledExactlyOnceWith(5);
});
