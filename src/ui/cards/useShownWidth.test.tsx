import { expect, it } from 'vitest';
import { render } from 'vitest-browser-react';
import { useShownWidth } from './useShownWidth';

it('asks for a larger picture where its place grows, and for no smaller one', async () => {
  const { container, rerender } = await render(<Place width={200} />);
  await expect.poll(() => container.textContent).toBe('220');
  await rerender(<Place width={600} />);
  await expect.poll(() => container.textContent).toBe('650');
  await rerender(<Place width={100} />);
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  expect(container.textContent).toBe('650');
});

function Place({ width }: { width: number }) {
  const [wanted, place] = useShownWidth();
  return (
    <div ref={place} style={{ width }}>
      {wanted}
    </div>
  );
}
