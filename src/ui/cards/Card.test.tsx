import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { IconButton } from '../controls/IconButton';
import { startFocus } from '../focus';
import { PageStackContext } from '../PageStack';
import '../theme/base.css';
import '../theme/tokens.css';
import { Card, type CardProps } from '.';
import { holdKey } from './holdKey';

it('leads to its page, by its words to theirs, and plays without leaving', async () => {
  const navigateToRoute = vi.fn();
  const onPlay = vi.fn();
  await render(
    <PageStackContext value={{ navigateToRoute } as never}>
      <div style={{ width: 200 }}>
        <Card
          id="4"
          title="The Northlight Station"
          subtitle="Polar Noon"
          to="/item/4"
          titleTo="/series/1"
          isUnwatched
          onPlay={onPlay}
        />
      </div>
    </PageStackContext>,
  );
  const tile = page.getByRole('link');
  await tile.hover();
  await page.getByRole('button', { name: 'Play' }).click();
  expect(onPlay).toHaveBeenCalledOnce();
  expect(navigateToRoute).not.toHaveBeenCalled();
  await tile.click({ position: { x: 20, y: 20 } }); // beside the play button
  await page.getByText('The Northlight Station').click();
  expect(navigateToRoute.mock.calls).toEqual([['/item/4'], ['/series/1']]);
  await expect.element(tile).toHaveFocus();
});

it('opens by its title too where it leads to no page, and keeps a long one to itself', async () => {
  const onOpen = vi.fn();
  await render(
    <div style={{ width: 200 }}>
      <Card id="1" title="The Northlight Station and the Polar Noon" onOpen={onOpen} />
    </div>,
  );
  const title = page.getByText('The Northlight Station');
  expect(title.element().clientWidth).toBeLessThan(200);
  await title.click();
  expect(onOpen).toHaveBeenCalledOnce();
});

it.each<[Partial<CardProps>, name: string]>([
  [{ isUnwatched: true }, 'Fjord, S1 E3 - Steam, Unplayed'],
  [{ isUnwatched: true, progress: 44.6 }, 'Fjord, S1 E3 - Steam, Played 45%'],
  [{ isUnwatched: true, isCurrent: true, mark: 12 }, 'Fjord, S1 E3 - Steam'],
  [{ subtitle: '', mark: 12 }, 'Fjord, 12'],
])('tells a screen reader once what it shows: %o', async (marks, name) => {
  await render(<Card id="1" title="Fjord" subtitle="S1 E3 - Steam" to="/item/1" titleTo="/series/1" {...marks} />);
  await expect.element(page.getByRole('link')).toHaveAccessibleName(name); // the only one
});

it('shows what can be marked also under the pointer, on any picture of a light page', async () => {
  document.documentElement.dataset.theme = 'light';
  onTestFinished(() => void delete document.documentElement.dataset.theme);
  await render(
    <div style={{ width: 200 }}>
      <Card id="1" title="Fathom Line" renderActions={() => <IconButton icon="check" label="Mark as played" />} />
    </div>,
  );
  await page.getByText('Fathom Line').hover();
  const button = page.getByRole('button', { name: 'Mark as played' });
  await button.hover();
  const looks = getComputedStyle(button.element());
  await expect.poll(() => [looks.color, looks.backgroundColor]).toEqual(['rgb(255, 255, 255)', 'rgba(0, 0, 0, 0.8)']);
});

it('opens its page when it is pressed before the play button can be seen', async () => {
  const onOpen = vi.fn();
  const onPlay = vi.fn();
  await render(
    <div style={{ width: 200, '--rest': '60s' } as object}>
      <Card id="1" title="Fathom Line" onOpen={onOpen} onPlay={onPlay} playText="Resume" />
    </div>,
  );
  const tile = page.getByRole('button', { name: 'Fathom Line' });
  await tile.hover({ position: { x: 12, y: 12 } }); // the button that comes lies in the middle
  const play = page.getByRole('button', { name: 'Resume' });
  const { left, top, width, height } = play.element().getBoundingClientRect();
  const pressMiddle = () => {
    const pressed = document.elementFromPoint(left + width / 2, top + height / 2) as HTMLElement;
    pressed.click();
  };
  pressMiddle();
  expect([onOpen.mock.calls.length, onPlay.mock.calls.length]).toEqual([1, 0]);
  for (const animation of play.element().getAnimations()) animation.finish();
  pressMiddle();
  expect([onOpen.mock.calls.length, onPlay.mock.calls.length]).toEqual([1, 1]);
});

it('opens its page also when the play button comes while it is pressed', async () => {
  const onOpen = vi.fn();
  await render(
    <div style={{ width: 200, '--rest': '400ms' } as object}>
      <Card id="1" title="Fathom Line" onOpen={onOpen} onPlay={vi.fn()} playText="Resume" />
    </div>,
  );
  await page.getByRole('button', { name: 'Fathom Line' }).click({ delay: 1500 });
  expect(onOpen).toHaveBeenCalledOnce();
});

it('offers to play also where the pointer comes from something that lay over it and is gone', async () => {
  const show = (isCovered: boolean) => (
    <div style={{ position: 'relative', width: 200 }}>
      <Card id="1" title="Fjord" to="/item/1" onPlay={vi.fn()} />
      {isCovered && <div data-testid="film" style={{ position: 'absolute', inset: 0, zIndex: 9 }} />}
    </div>
  );
  const { rerender } = await render(show(true));
  await page.getByTestId('film').hover();
  await rerender(show(false));
  await page.getByRole('link').hover({ position: { x: 20, y: 20 } });
  await expect.element(page.getByRole('button', { name: 'Play' })).toBeVisible();
});

it('starts to play once, however often it is pressed', async () => {
  let hasStarted = () => {};
  const onPlay = vi.fn(() => new Promise<void>(resolve => (hasStarted = resolve)));
  await render(<Card id="1" title="Fathom Line" onPlay={onPlay} />);
  await page.getByRole('button', { name: 'Fathom Line' }).hover({ position: { x: 12, y: 12 } });
  const play = page.getByRole('button', { name: 'Play' });
  await play.dblClick();
  expect(onPlay).toHaveBeenCalledOnce();
  hasStarted();
  await expect.element(play).not.toHaveAttribute('aria-busy');
  await play.click();
  expect(onPlay).toHaveBeenCalledTimes(2);
});

it('has a menu at the pointer, which gives the focus back', async () => {
  const run = vi.fn();
  const listMenu = () => [{ text: () => 'Play next', run }];
  await render(<Card id="1" title="Fathom Line" onOpen={() => {}} listMenu={listMenu} />);
  const tile = page.getByRole('button', { name: 'Fathom Line' });
  await tile.click();
  await tile.click({ button: 'right', position: { x: 60, y: 80 } });
  const item = page.getByRole('menuitem', { name: 'Play next' });
  await expect.element(item).toHaveFocus();
  const menu = page.getByRole('menu').element().getBoundingClientRect();
  const corner = tile.element().getBoundingClientRect();
  expect([menu.left - corner.left, menu.top - corner.top]).toEqual([expect.closeTo(60, -1), expect.closeTo(80, -1)]);
  await item.click();
  expect(run).toHaveBeenCalledOnce();
  await expect.element(tile).toHaveFocus();
  await expect.poll(() => page.getByRole('menu', { includeHidden: true }).query()).toBeNull();
});

it('opens its menu when Select is held down, without opening its page', async () => {
  const onOpen = vi.fn();
  startFocus();
  await render(<Card id="1" title="Fathom Line" onOpen={onOpen} listMenu={() => [{ text: () => 'Play', run() {} }]} />);
  const tile = page.getByRole('button', { name: 'Fathom Line' });
  (tile.element() as HTMLElement).focus();
  await holdKey('Enter', () => document.activeElement?.role === 'menuitem');
  await expect.element(page.getByRole('menuitem', { name: 'Play' })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(tile).toHaveFocus();
  expect(onOpen).not.toHaveBeenCalled();
  await userEvent.keyboard('{Enter}');
  expect(onOpen).toHaveBeenCalledOnce();
});
