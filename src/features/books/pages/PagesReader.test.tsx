import { beforeEach, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../../../ui/theme/tokens.css';
import '../../../ui/theme/base.css';
import { ODD_PDFS } from '../../../../sample/library/books/odd/oddPdfs';
import { PagesReader } from './PagesReader';

beforeEach(() => page.viewport(500, 700));

it('turns the pages by keys, tells each, and stops at the last', async () => {
  const { turnTo } = await open({ count: 4, progress: 0.5 });
  await expect.poll(listShown).toEqual([2]);
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowRight}');
  await expect.poll(listShown).toEqual([4]);
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(listShown).toEqual([3]);
  expect(turnTo.mock.calls).toEqual([[{ progress: 0.75 }], [{ progress: 1 }], [{ progress: 0.75 }]]);
});

it('does not break when it is closed while its pages come, nor tells any of them', async () => {
  const { turnTo } = await open({ count: 3, progress: 1, isClosed: true });
  await expect.poll(findPages).toHaveLength(3);
  expect(turnTo).not.toHaveBeenCalled();
});

it('shows two pages side by side where there is room, the cover alone', async () => {
  await page.viewport(1000, 700);
  const { turnTo } = await open({ count: 5 });
  await expect.poll(listShown).toEqual([1]);
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(listShown).toEqual([2, 3]);
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(listShown).toEqual([4, 5]);
  expect(turnTo).toHaveBeenLastCalledWith({ progress: 1 }); // both have been seen
  await page.viewport(500, 700);
  await expect.poll(listShown).toEqual([5]);
});

it('keeps the page when it becomes a list, and when the window changes', async () => {
  await open({ count: 1000, progress: 0.5 });
  await expect.poll(listShown).toEqual([500]);
  await userEvent.keyboard('{Enter}');
  await page.getByRole('button', { name: 'Switch to list view' }).click();
  await expect.poll(readTop(500)).toBe(0);
  await page.viewport(400, 900);
  await expect.poll(readTop(500)).toBe(0);
  await page.getByRole('button', { name: 'Switch to page view' }).click();
  await expect.poll(listShown).toEqual([500]);
});

it('hides the bars when a page turns, however that happens, but not when the pages only grow', async () => {
  const { turnTo } = await open({ count: 9, progress: 0.5 });
  await expect.poll(listShown).toEqual([5]);
  const frame = document.querySelector<HTMLElement>('[data-area=book]')!;
  const areHidden = () => frame.querySelector<HTMLElement>('[data-bars]')!.inert;
  const scroller = findPages()[0]!.closest('[data-area=book] > div > div')!;
  const wheel = () => scroller.dispatchEvent(new WheelEvent('wheel', { deltaY: 100 }));
  const swipe = () => scroller.scrollBy({ left: scroller.clientWidth });
  for (const turn of [wheel, swipe]) {
    await userEvent.keyboard('{Enter}');
    expect(areHidden()).toBe(false);
    turn();
    await expect.poll(areHidden).toBe(true);
    expect(document.activeElement).toBe(frame); // a bar's button had it
  }
  await expect.poll(listShown).toEqual([7]);

  await userEvent.keyboard('{Enter}');
  await page.getByRole('button', { name: 'Table of content' }).click();
  await page.getByRole('button', { name: 'Page 4' }).click();
  await expect.poll(areHidden).toBe(true);
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => document.activeElement === frame).toBe(true);

  await userEvent.keyboard('{Enter}');
  await page.getByRole('button', { name: 'Switch to list view' }).click();
  await expect.poll(readTop(4)).toBe(0);
  scroller.scrollTop -= 0.41 * scroller.clientHeight; // nearly above enough to be the current one
  await expect.poll(areHidden).toBe(true);
  await userEvent.keyboard('{Enter}');
  await page.getByRole('button', { name: 'Zoom in' }).click();
  await expect.poll(() => turnTo.mock.lastCall).toEqual([{ progress: 4 / 9 }]);
  expect(areHidden()).toBe(false);
});

it('magnifies once to twice around the tapped point, and then moves the page in place of turning it', async () => {
  await open({ count: 3 });
  await expect.poll(listShown).toEqual([1]);
  const sheet = page.getByRole('img', { name: 'Page 1' });
  await sheet.dblClick({ position: { x: 400, y: 100 } });
  await expect.poll(() => boxOf(1)).toMatchObject({ left: -400, top: -100, width: 1000 });
  await userEvent.keyboard('+');
  await expect.poll(() => boxOf(1).width).toBe(1000);
  await userEvent.keyboard('{ArrowDown}');
  await expect.poll(() => boxOf(1).top).toBe(-660);
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(() => boxOf(2)).toMatchObject({ left: 0, top: 0, width: 1000 });
  await userEvent.keyboard('-----');
  await expect.poll(() => boxOf(2)).toMatchObject({ left: 0, top: 0, width: 500 });
});

it('draws a scan in a PDF, sharp after it has grown', async () => {
  await openPdf('scan');
  const canvas = () => document.querySelector<HTMLCanvasElement>('[role=img] canvas');
  await expect.poll(() => canvas()?.width).toBe(500);
  const copy = new OffscreenCanvas(500, 1).getContext('2d')!;
  copy.drawImage(canvas()!, 0, -250);
  const { data } = copy.getImageData(0, 0, 500, 1);
  const reds = [50, 180, 300].map(x => data[4 * x]);
  expect(reds).toEqual([255, 0, 255]); // the bar in its second quarter
  await userEvent.keyboard('++++');
  await expect.poll(() => canvas()?.width).toBe(1000);
});

it('shows no broken page where it can be read after all', async () => {
  vi.spyOn(HTMLImageElement.prototype, 'decode').mockRejectedValueOnce(new Error('It is away'));
  await open({ count: 4 });
  const first = page.getByRole('img', { name: 'Page 1' });
  await expect.element(first).toHaveAttribute('data-broken');
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowRight}{ArrowLeft}{ArrowLeft}{ArrowLeft}');
  await expect.element(first).not.toHaveAttribute('data-broken');
});

it('says why a PDF does not open', async () => {
  const fail = await openPdf('locked');
  await expect.poll(() => fail.mock.calls[0]?.[0]).toMatchObject({ trouble: 'encrypted' });
});

/** A comic whose pages are drawings, opened at this share. */
async function open({ count, progress = 0, isClosed }: { count: number; progress?: number; isClosed?: boolean }) {
  const name = '<svg xmlns="http://www.w3.org/2000/svg" width="200" height="300"/>';
  const files = Array.from({ length: count }, () => ({ name, bytes: 1 }));
  const turnTo = vi.fn();
  const fail = (error: unknown) => expect.unreachable(`${error}`);
  const book = { kind: 'comic', files, folder: 'data:image/svg+xml,', ...BOOK } as const;
  const reader = <PagesReader {...{ book, turnTo, fail }} place={{ progress }} close={() => {}} />;
  await render(isClosed ? <dialog>{reader}</dialog> : reader);
  return { turnTo };
}

async function openPdf(name: keyof typeof ODD_PDFS) {
  await import('./openPdf'); // hundreds of files, which a test gets one by one: a busy machine may need a minute
  const content = ODD_PDFS[name]();
  const files = [{ name: btoa(content), bytes: content.length }];
  const fail = vi.fn();
  const book = { kind: 'pdf', files, folder: 'data:application/pdf;base64,', ...BOOK } as const;
  await render(<PagesReader {...{ book, fail }} place={{ progress: 0 }} turnTo={() => {}} close={() => {}} />);
  return fail;
}

const BOOK = { itemId: '1', title: 'The Balloon Post' };

const findPages = () => [...document.querySelectorAll('[role=img][aria-label^="Page "]')];

/** The numbers of the pages in the window. */
const listShown = () =>
  findPages()
    .filter(it => {
      const { left, right, top, bottom } = it.getBoundingClientRect();
      return left > -1 && right < innerWidth + 1 && bottom > 1 && top < innerHeight - 1 && it.querySelector('img');
    })
    .map(it => Number(it.ariaLabel!.slice(5)));

function boxOf(number: number) {
  const { left, top, width } = findPages()[number - 1]!.getBoundingClientRect();
  return { left: Math.round(left), top: Math.round(top), width: Math.round(width) };
}

const readTop = (number: number) => () => boxOf(number).top;
