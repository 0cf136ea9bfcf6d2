import { beforeAll, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../theme/tokens.css';
import '../theme/base.css';
import { Button } from '../controls/Button';
import { startFocus } from './startFocus';

beforeAll(startFocus);

it('lights up under the mouse, but not while the arrow keys scroll the page below it', async () => {
  const numbers = Array.from({ length: 40 }, (_, index) => `Episode ${index}`);
  await render(
    <div data-scroller="" style={{ height: 300, overflow: 'auto' }}>
      {numbers.map(name => (
        <div key={name}>
          <Button kind="text">{name}</Button>
        </div>
      ))}
    </div>,
  );
  const listLit = () =>
    numbers.filter(name => {
      const button = page.getByText(name, { exact: true }).element();
      return button !== document.activeElement && getComputedStyle(button).backgroundColor !== 'rgba(0, 0, 0, 0)';
    });
  await userEvent.hover(page.getByText('Episode 4', { exact: true }));
  await expect.poll(listLit).toEqual(['Episode 4']);

  page.getByText('Episode 0').element().focus();
  await userEvent.keyboard('{ArrowDown}'.repeat(20));
  await expect.poll(() => document.activeElement!.textContent).toBe('Episode 20');
  await expect.poll(listLit).toEqual([]);

  await userEvent.hover(page.getByText('Episode 19'));
  await expect.poll(listLit).toEqual(['Episode 19']);
});
