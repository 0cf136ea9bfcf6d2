import { beforeAll, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { pressBack, startFocus } from '../focus';
import { Button } from './Button';
import { Menu } from './Menu';

beforeAll(startFocus);

it('leads by arrow keys through a menu in a menu to an action, and back to its button', async () => {
  const choose = vi.fn();
  const leave = vi.fn();
  const actions = [
    { text: () => 'Delete', isAvailable: () => false, run() {} },
    { text: () => 'Play next', run() {} },
    {
      text: () => 'Theme',
      actions: ['Light', 'Dark'].map(name => ({
        text: () => name,
        isChosen: () => name === 'Dark',
        run: () => choose(name),
      })),
    },
  ];
  window.addEventListener('keyup', event => event.key === 'Escape' && !event.defaultPrevented && leave());
  await render(
    <Menu label="More" actions={actions}>
      {opener => (
        <Button kind="text" {...opener}>
          More
        </Button>
      )}
    </Menu>,
  );
  const focused = () => document.activeElement?.textContent;
  page.getByRole('button').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(focused).toBe('Play next');
  await userEvent.keyboard('{ArrowDown}{ArrowRight}');
  await expect.poll(focused).toContain('Dark');
  await userEvent.keyboard('{Escape}');
  await expect.poll(focused).toContain('Theme');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(focused).toContain('Dark');
  await userEvent.keyboard('{ArrowUp}{Enter}');
  await expect.poll(focused).toBe('More');
  expect(choose.mock.calls).toEqual([['Light']]);
  expect(leave).not.toHaveBeenCalled();
});

it('closes by a tap beside a menu in a menu, which on a phone covers the one before', async () => {
  await page.viewport(390, 700);
  const signOut = vi.fn();
  const actions = [
    { text: () => 'Sign out', run: signOut },
    { text: () => 'Theme', actions: [{ text: () => 'Dark', run() {} }] },
  ];
  await render(
    <Menu label="Account" actions={actions}>
      {opener => (
        <Button kind="text" {...opener}>
          Account
        </Button>
      )}
    </Menu>,
  );
  await page.getByRole('button').click();
  await page.getByText('Theme').click();
  await expect.element(page.getByText('Dark')).toHaveFocus();
  await page.getByText('Sign out').click({ force: true }); // nobody sees it there
  await expect.element(page.getByText('Theme')).not.toBeInTheDocument();
  expect(signOut).not.toHaveBeenCalled();
});

it('closes by a press beside it, which does nothing else', async () => {
  const [remove, playNext] = [vi.fn(), vi.fn()];
  await render(
    <>
      <Menu label="More" actions={[{ text: () => 'Play next', run: playNext }]}>
        {opener => (
          <Button kind="text" {...opener}>
            More
          </Button>
        )}
      </Menu>
      <Button kind="text" style={{ position: 'fixed', insetInlineEnd: 0 }} onClick={remove}>
        Remove
      </Button>
      <div data-scroll-bar="" />
    </>,
  );
  const action = page.getByRole('menuitem');
  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect.element(action).not.toBeInTheDocument();
  expect(remove).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Remove' }).click();
  expect(remove).toHaveBeenCalledOnce();

  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).toBeVisible();
  document.querySelector('[data-scroll-bar]')!.dispatchEvent(pressBy(0)); // no more comes of one on a scroll bar
  await expect.element(action).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'Remove' }).click();
  expect(remove).toHaveBeenCalledTimes(2);

  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).toBeVisible();
  page.getByRole('button', { name: 'Remove' }).element().dispatchEvent(pressBy(2)); // which leaves it open
  await action.click();
  expect(playNext).toHaveBeenCalledOnce();

  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).toBeVisible();
  page.getByRole('button', { name: 'Remove' }).element().focus(); // as the mouse does with its Back button
  pressBack();
  await expect.element(action).not.toBeInTheDocument();
});

it('stays open where its button gets a double click', async () => {
  await render(
    <Menu label="More" actions={[{ text: () => 'Play next', run() {} }]}>
      {opener => (
        <Button kind="text" {...opener}>
          More
        </Button>
      )}
    </Menu>,
  );
  const action = page.getByRole('menuitem');
  await page.getByRole('button', { name: 'More' }).dblClick({ delay: 50 });
  await expect.element(action).toBeVisible();
  await new Promise(resolve => setTimeout(resolve, 600));
  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).not.toBeInTheDocument();
});

it('closes once its button is scrolled away, and leaves the page where it is', async () => {
  const { container } = await render(
    <div style={{ height: 300, overflow: 'auto' }}>
      <Menu label="More" actions={[{ text: () => 'Play next', run() {} }]}>
        {opener => (
          <Button kind="text" {...opener}>
            More
          </Button>
        )}
      </Menu>
      <div style={{ height: 2000 }} />
    </div>,
  );
  const scroller = container.firstElementChild!;
  const action = page.getByRole('menuitem');
  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(action).toBeVisible();
  scroller.scrollTop = 500;
  await expect.element(action).not.toBeInTheDocument();
  expect(scroller.scrollTop).toBe(500);
});

/** By the mouse. */
const pressBy = (button: number) => new PointerEvent('pointerdown', { button, pointerId: 1, bubbles: true });
