import { useState } from 'react';
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { moveEntry } from '../../../../playback/queue/editQueue';
import { createMediaEntry } from '../../../../playback/queue/QueueEntry';
import { SidePanel } from '../../../../ui/controls/SidePanel';
import { startFocus } from '../../../../ui/focus';
import '../../../../ui/theme/base.css';
import '../../../../ui/theme/tokens.css';
import { QueueList } from './QueueList';

const SONGS = Array.from({ length: 5000 }, (_, index) =>
  createMediaEntry({ id: String(index), title: `Song ${index}`, url: '', durationSeconds: 200, isVideo: false }),
);

beforeAll(startFocus);
beforeEach(async () => {
  await page.viewport(500, 800);
  await render(<Queue />);
  await expect.element(song(3004)).toBeInViewport({ ratio: 1 });
  await expect.poll(() => document.querySelector('dialog')!.getAnimations()).toEqual([]); // the panel has come to rest
});

it('opens a long queue at the song that plays, with few rows in the page', async () => {
  await expect.element(song(3000)).toBeInViewport();
  await expect.element(rowOf(3000)).toHaveAttribute('aria-current', 'true');
  await expect.element(song(3001)).toHaveFocus(); // the current one is chosen already
  expect(page.getByRole('listitem').all().length).toBeLessThan(40);
});

it('moves a song by mouse', async () => {
  await userEvent.dragAndDrop(handle(3001), handle(3004), { force: true });
  await expect.poll(listOrder).toEqual([3000, 3002, 3003, 3004, 3001, 3005]);
});

it('moves nothing by a press alone, not even at the edge, where a song in hand makes the list scroll', async () => {
  const row = rowOf(3006).element();
  row.scrollIntoView({ block: 'nearest' });
  const { top } = row.getBoundingClientRect();
  await userEvent.click(handle(3006), { delay: 200, position: { x: 20, y: 42 } });
  expect(row.getBoundingClientRect().top).toBeCloseTo(top, -1);
});

it('moves a song by keys alone, and leaves all as it was after Back', async () => {
  await expect.element(song(3001)).toHaveFocus();
  await userEvent.keyboard('{ArrowRight}{Enter}{ArrowDown}{ArrowDown}{Escape}');
  await expect.poll(listOrder).toEqual([3000, 3001, 3002, 3003, 3004, 3005]);
  await userEvent.keyboard('{Enter}{ArrowDown}{ArrowDown}{Enter}');
  await expect.poll(listOrder).toEqual([3000, 3002, 3003, 3001, 3004, 3005]);
  await expect.element(handle(3001)).toHaveFocus();
});

function Queue() {
  const [state, setState] = useState<Parameters<typeof moveEntry>[0]>({ queue: SONGS, currentItemIndex: 3000 });
  return (
    <SidePanel title="Queue" onClose={() => {}}>
      <QueueList
        entries={state.queue}
        current={state.currentItemIndex}
        onPlay={() => {}}
        onMove={(from, to) => setState(moveEntry(state, from, to))}
      />
    </SidePanel>
  );
}

const song = (number: number) => page.getByRole('button', { name: `Song ${number}`, exact: true });
const rowOf = (number: number) => page.getByRole('listitem').filter({ has: song(number) });
const handle = (number: number) => rowOf(number).getByRole('button', { name: 'Move' });

/** From the song that plays on, as they are seen. */
function listOrder(): number[] {
  const rows = page.getByRole('listitem').elements();
  const placeOf = (row: Element) => Number(row.getAttribute('aria-posinset'));
  return rows
    .sort((a, b) => placeOf(a) - placeOf(b))
    .filter(row => placeOf(row) > 3000)
    .slice(0, 6)
    .map(row => Number(row.querySelector('[data-key]')!.textContent.slice(5)));
}
