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

it('has a row snap again also when another one is dragged before it rests', async () => {
  onTestFinished(startMouseDrags());
  const { container } = await render(
    <>
      <style>{SNAPPING}</style>
      {['Films', 'Series'].map(name => (
        <ul key={name} style={ROW}>
          <li style={{ ...CARD, width: 1000 }} />
          <li style={CARD} />
        </ul>
      ))}
    </>,
  );
  const rows = [...container.querySelectorAll('ul')];
  for (const row of rows)
    for (const [type, clientX] of Object.entries({ pointerdown: 300, pointermove: 100, pointerup: 100 }))
      row.dispatchEvent(new PointerEvent(type, { pointerType: 'mouse', clientX, bubbles: true }));
  await expect.poll(() => rows.map(row => row.style.scrollSnapType)).toEqual(['', '']);
});
