import { beforeAll, beforeEach, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { LongList } from '../../core/LongList';
import { startFocus } from '../focus';
import '../theme/base.css';
import '../theme/tokens.css';
import { Card, PosterGrid } from '.';
import { holdKey } from './holdKey';

let asked: number[];
let isReachable: boolean;
let length: number;
let added: string[];
let answerAfterMs: number;

beforeAll(startFocus);
beforeEach(async () => {
  await page.viewport(1240, 900);
  asked = [];
  isReachable = true;
  length = 10_000;
  added = [];
  answerAfterMs = 0;
});

it('loads on while Down is held, with the focus in view and few cards in the page', async () => {
  await open();
  await page.getByRole('button', { name: 'Film 2', exact: true }).click();
  await holdKey('ArrowDown', () => focusedFilm() >= 150);

  expect(focusedFilm() % 6).toBe(2); // straight down
  await expect.poll(isFocusInView).toBe(true);
  expect(page.getByRole('listitem').all().length).toBeLessThan(100);
  await userEvent.keyboard('{ArrowRight}{ArrowUp}');
  expect(focusedFilm() % 6).toBe(3);
});

it('lets the keys run ahead of the server, and gives the focus to the film that comes', async () => {
  await open();
  await page.getByRole('button', { name: 'Film 2', exact: true }).click();
  answerAfterMs = 500;
  const readPlace = () => Number(document.activeElement!.closest('[data-index]')?.getAttribute('data-index')) + 1;
  await holdKey('ArrowDown', () => readPlace() > 600);
  const place = readPlace();
  expect(Number.isNaN(focusedFilm())).toBe(true);
  await expect.poll(focusedFilm).toBe(place);
  expect(isFocusInView()).toBe(true);
  await userEvent.keyboard('{ArrowDown}');
  await expect.poll(focusedFilm).toBe(place + 6);
});

it('has its end within reach', async () => {
  await open();
  const scroller = document.querySelector('main')!;
  await expect.poll(() => scroller.scrollHeight).toBeGreaterThan(400_000);
  scroller.scrollTop = scroller.scrollHeight;
  await expect.element(page.getByRole('button', { name: 'Film 10000' })).toBeVisible();
  expect(asked).toEqual([0, 9_900]);
});

it('starts at its first film again when the list is read anew', async () => {
  const list = await open();
  await page.getByRole('button', { name: 'Film 2', exact: true }).click();
  await holdKey('ArrowDown', () => focusedFilm() > 60);
  await list.refresh();
  // The Tab key finds into the list.
  await expect.element(page.getByRole('button', { name: 'Film 1', exact: true })).toHaveAttribute('tabindex', '0');
});

it('ends where the list ends, and the Tab key leaves it with one press', async () => {
  length = 7;
  await open();
  await page.getByRole('button', { name: 'Film 7' }).click();
  await expect.element(page.getByRole('listitem').nth(6)).toHaveAttribute('aria-setsize', '7');
  await userEvent.keyboard('{ArrowDown}');
  const below = page.getByRole('button', { name: 'Below' });
  await expect.element(below).toHaveFocus();
  await userEvent.keyboard('{ArrowUp}');
  await expect.element(page.getByRole('button', { name: 'Film 7' })).toHaveFocus();
  await userEvent.tab();
  await expect.element(below).toHaveFocus();
});

it('shows the same films when the window gets narrower, and wide again', async () => {
  length = 100; // the wide list is shorter than the narrow one was scrolled
  await open();
  const scroller = document.querySelector('main')!;
  await expect.poll(() => scroller.scrollHeight).toBeGreaterThan(5000);
  scroller.scrollTop = 4000;
  await expect.poll(() => filmsInView().length).toBeGreaterThan(6);
  const before = filmsInView();
  for (const [width, columns] of [
    [600, 3],
    [1240, 6],
  ] as const) {
    await page.viewport(width, 900);
    await expect
      .poll(() => getComputedStyle(document.querySelector('[data-line]')!).gridTemplateColumns.split(' '))
      .toHaveLength(columns);
    await expect.poll(() => filmsInView().some(film => before.includes(film))).toBe(true);
  }
});

it('stays at the same film when others have come above it', async () => {
  const list = await open();
  await page.getByRole('button', { name: 'Film 2', exact: true }).click();
  await holdKey('ArrowDown', () => focusedFilm() > 60);
  await expect.poll(isFocusInView).toBe(true);
  const film = focusedFilm();
  const top = () => Math.round(document.activeElement!.getBoundingClientRect().top);
  const before = await settled(top);

  added = Array.from({ length: 60 }, (_, index) => `New film ${index + 1}`);
  await list.renew();
  await expect.poll(() => page.getByRole('listitem').first().element().ariaPosInSet).not.toBe('1');
  await expect.poll(focusedFilm).toBe(film);
  expect(top()).toBe(before);
});

it('tries again after a failure: by a press at first, later as the user goes on', async () => {
  isReachable = false;
  await open();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Something went wrong');
  isReachable = true;
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Film 2', exact: true }).click();

  isReachable = false;
  const scroller = document.querySelector('main')!;
  scroller.scrollTop = 200_000;
  await expect.poll(() => Number(page.getByRole('listitem').last().element().ariaPosInSet)).toBeGreaterThan(1000);
  expect(filmsInView()).toEqual([]);
  isReachable = true;
  await expect.poll(() => goDown() && filmsInView().length).toBeGreaterThan(6);

  function goDown() {
    scroller.scrollTop += 500;
    return true;
  }
});

async function open() {
  const list = new LongList(async (start, limit) => {
    if (!isReachable) throw new Error('The server is away');
    asked.push(start);
    await new Promise(resolve => setTimeout(resolve, answerAfterMs));
    const films = [...added, ...Array.from({ length }, (_, index) => `Film ${index + 1}`)];
    return { items: films.slice(start, start + limit), total: films.length };
  });
  await render(
    <main
      data-scroller=""
      data-area="page"
      style={{ height: '100dvh', overflow: 'auto', containerType: 'inline-size' }}
    >
      <PosterGrid label="Films" list={list} keyOf={film => film} renderCard={renderCard} empty="There are no films." />
      <button type="button">Below</button>
    </main>,
  );
  return list;
}

const renderCard = (film: string) => <Card id={film} title={film} subtitle="" onOpen={() => {}} />;
const focusedFilm = () => Number(document.activeElement!.ariaLabel?.replace('Film ', ''));

/** A smooth scroll has ended when two frames look the same. */
async function settled(read: () => number): Promise<number> {
  for (let last = Number.NaN; ; ) {
    const next = read();
    if (next === last) return next;
    last = next;
    await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
  }
}

function isFocusInView() {
  const { top, bottom } = document.activeElement!.getBoundingClientRect();
  return top >= 0 && bottom <= window.innerHeight;
}

function filmsInView() {
  return [...document.querySelectorAll('[data-key]')]
    .filter(card => card.getBoundingClientRect().bottom > 0 && card.getBoundingClientRect().top < window.innerHeight)
    .map(card => card.ariaLabel);
}
