import { useRef } from 'react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { useTurns } from './useTurns';

it('stays with the title whose menu is open', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const turn = vi.fn();
  function Featured() {
    const place = useRef<HTMLElement>(null);
    useTurns(place, 'Fathom Line', 1000, turn);
    return <section ref={place} children={<menu popover="auto" />} />;
  }
  const { container } = await render(<Featured />);
  const menu = container.querySelector('menu')!;
  menu.showPopover();
  vi.advanceTimersByTime(5000);
  expect(turn).not.toHaveBeenCalled();
  menu.hidePopover();
  vi.advanceTimersByTime(1000);
  expect(turn).toHaveBeenCalledOnce();
});
