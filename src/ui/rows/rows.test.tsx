import { type PointerEvent as PointerPress, useState } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../theme/tokens.css';
import '../theme/base.css';
import { IconButton } from '../controls/IconButton';
import { startFocus } from '../focus';
import { MediaRow } from './MediaRow';
import { SettingRow } from './SettingRow';
import { SettingsList } from './SettingsList';

beforeAll(startFocus);
beforeEach(() => page.viewport(1200, 700));

it('opens by a press anywhere on a row but on its buttons, which the arrow keys reach too', async () => {
  const did: string[] = [];
  await render(
    <ul style={{ padding: 20 }}>
      {['First', 'Second'].map(title => (
        <MediaRow key={title} id={title} title={title} subtitle="Night Ferry" onOpen={() => did.push(`play ${title}`)}>
          <IconButton icon="close" label={`Remove ${title}`} onClick={() => did.push(`remove ${title}`)} />
        </MediaRow>
      ))}
    </ul>,
  );
  const row = page.getByRole('listitem').first();
  await row.click({ position: { x: 500, y: 10 } });
  await page.getByRole('button', { name: 'Remove First' }).click();
  page.getByRole('button', { name: 'First', exact: true }).element().focus();
  await userEvent.keyboard('{ArrowDown}{Enter}{ArrowRight}{Enter}');
  expect(did).toEqual(['play First', 'remove First', 'play Second', 'remove Second']);
});

it('tells the movements of a symphony apart on a narrow phone', async () => {
  const work = 'Symphony No. 3 in E-flat major, Op. 55';
  await render(
    <ul style={{ width: 200 }}>
      <MediaRow id="1" title={`${work}: IV. Finale`} onOpen={() => {}} />
    </ul>,
  );
  await expect.element(page.getByText('IV. Finale', { exact: true })).toBeInViewport({ ratio: 1 });
  await expect.element(page.getByRole('button')).toHaveAccessibleName(`${work}: IV. Finale`);
});

it('ticks a row that opens nothing by a press anywhere', async () => {
  const tick = vi.fn();
  await render(<MediaRow id="1" title="Season 1" subtitle="8 episodes" isTicked={false} onTick={tick} />);
  await page.getByRole('listitem').click({ position: { x: 500, y: 50 } });
  expect(tick.mock.calls).toEqual([[true]]);
});

it('turns a switch beside words that open something', async () => {
  const open = vi.fn();
  const Plugin = () => {
    const [isOn, turn] = useState(false);
    return <SettingRow label="Skip intro" isOn={isOn} onTurn={turn} onOpen={open} />;
  };
  await render(<Plugin />);
  await page.getByRole('switch').click();
  await expect.element(page.getByRole('switch')).toBeChecked();
  expect(open).not.toHaveBeenCalled();
  await page.getByText('Skip intro').click();
  expect(open).toHaveBeenCalledOnce();
});

it('leads to each part of the settings, and marks the one that is looked at', async () => {
  const parts = ['Playback', 'Plugins', 'Admin', 'About'].map(title => ({
    title,
    icon: 'info' as const,
    rows: Array.from({ length: 4 }, (_, index) => (
      <SettingRow key={index} label={`${title} ${index}`} onOpen={() => {}} />
    )),
  }));
  await render(
    <div data-scroller="" style={{ containerType: 'inline-size', height: 600, overflow: 'auto' }}>
      <SettingsList label="Settings" parts={parts} start={99} />
    </div>,
  );
  const marked = () => page.getByRole('navigation').element().querySelector('[aria-current]')?.textContent;
  await page.getByRole('navigation').getByRole('button', { name: 'About' }).click();
  await expect.element(page.getByRole('button', { name: 'About 0' })).toHaveFocus();
  await expect.poll(marked).toContain('About');

  await userEvent.keyboard('{ArrowUp}');
  await expect.poll(marked).toContain('Admin');
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => document.activeElement!.closest('nav')).not.toBeNull();
});

it('has a menu under a finger that rests on it, but not under one that has drawn it elsewhere by its handle', async () => {
  const keepPress = { onPointerDown: (event: PointerPress) => event.stopPropagation() };
  await render(
    <MediaRow id="1" title="Gulls at Four" onOpen={() => {}} listMenu={() => [{ text: () => 'Play next', run() {} }]}>
      <IconButton icon="drag_indicator" label="Move" {...keepPress} />
    </MediaRow>,
  );
  const menu = page.getByRole('menu');
  await rest(page.getByRole('button', { name: 'Move' }).element());
  await new Promise(requestAnimationFrame);
  await expect.element(menu).not.toBeInTheDocument();
  await rest(page.getByRole('button', { name: 'Gulls at Four' }).element());
  await expect.element(menu).toBeVisible();
});

/** Longer than it takes to open a menu. */
async function rest(element: Element): Promise<void> {
  const finger = { bubbles: true, pointerType: 'touch' };
  element.dispatchEvent(new PointerEvent('pointerdown', finger));
  await new Promise(resolve => setTimeout(resolve, 600));
  element.dispatchEvent(new PointerEvent('pointerup', finger));
}
