import { setTimeout } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../sample/catalogue/Library';
import { createItem } from '../sample/library/createItem';
import type { Misbehaviour } from '../sample/server/Misbehaviour';
import { SampleClient } from '../sample/server/SampleClient';
import { holdAnswers } from './servers/holdAnswers';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';
import { waitForHome } from './servers/waitForHome';

const WIDE = { width: 1440, height: 900 };

it('shows what was there the last time before the server has answered, and nothing moves when it does', async () => {
  const { page, server, films, library } = await openHome();
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await stopAt(other, films[0]!, 0.5);
  await row(page, 'Continue watching').getByLabel('Film 0').waitFor();
  await row(page, 'Latest Films').getByLabel('Film 9').waitFor();

  server.open({ ...library, items: films.map(film => ({ ...film, Name: `New ${film.Name}` })) });
  const answer = holdAnswers(server);
  await page.reload();
  await row(page, 'Continue watching')
    .getByLabel(/^Film 0/)
    .waitFor();
  await row(page, 'Latest Films')
    .getByLabel(/^Film 9/)
    .waitFor();
  answer();
  await row(page, 'Continue watching').getByLabel('New Film 0').waitFor();
  await row(page, 'Latest Films').getByLabel('New Film 9').waitFor();
  expect(await readShifts(page)).toBe(0);
  expect(await page.evaluate('document.documentElement.scrollHeight - innerHeight')).toBe(0); // only the page scrolls
});

it('leaves the place of a row that has emptied since the last visit, until the user comes back', async () => {
  const { page, server, films, library } = await openHome();
  await page.setViewportSize({ width: 1440, height: 1800 });
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await stopAt(other, films[0]!, 0.5);
  const begun = row(page, 'Continue watching');
  await begun.getByLabel('Film 0').waitFor();
  const address = page.url();
  await page.goto('about:blank');

  await stopAt(other, films[0]!, 1);
  server.open({ ...library, items: films.map(film => ({ ...film, Name: `New ${film.Name}` })) });
  const answer = holdAnswers(server);
  await page.goto(address);
  await begun.getByLabel('Film 0').waitFor();
  await setTimeout(600); // what goes sooner was never read
  answer();
  const latest = row(page, 'Latest Films').getByLabel('New Film 9');
  await latest.waitFor();
  expect(await readShifts(page)).toBe(0);
  await latest.press('Enter');
  await page.getByRole('heading', { name: 'New Film 9' }).waitFor();
  await page.keyboard.press('Escape');
  await latest.waitFor();
  expect(await begun.count()).toBe(0);
});

it('lets rows wait at the first visit, until nothing above them can go away any more', async () => {
  const misbehaviour: Misbehaviour = {};
  const answer = holdAnswers({ misbehave: how => Object.assign(misbehaviour, how) }, '/Shows/NextUp');
  const { page } = await openHome({ misbehaviour });
  await row(page, 'Next up').waitFor();
  void setTimeout(500).then(answer); // a film that doesn't wait is there before
  await row(page, 'Latest Films').getByLabel('Film 9').waitFor();
  expect(await row(page, 'Next up').count()).toBe(0);
});

it('keeps what is shown while the progress of a film comes in, and asks for nothing else', async () => {
  const { page, server, films } = await openHome();
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await stopAt(other, films[0]!, 0.5);
  const begun = row(page, 'Continue watching');
  await begun.getByLabel('Film 0').waitFor();
  const asked = server.received.length;
  server.misbehave({ delayMs: 500, at: '/UserItems/Resume' });
  await stopAt(other, films[1]!, 0.5);
  await expect
    .poll(() => server.received.slice(asked).some(({ path }) => path.includes('/UserItems/Resume')))
    .toBe(true);
  expect(await begun.getByLabel('Film 0').isVisible()).toBe(true);
  await begun.getByLabel('Film 1').waitFor();

  await other.ask('POST /Sessions/Playing/Progress', { ItemId: films[2]!.Id, PositionTicks: 5e9 });
  await page.evaluate("window.dispatchEvent(new Event('focus'))"); // the user comes from there
  await begun.getByLabel('Film 2').waitFor();
  expect(server.received.slice(asked).filter(({ path }) => path.includes('/Items/Latest'))).toEqual([]);
});

it('leaves the server alone while another page is shown, and then has what was new', async () => {
  const { page, server, films, library } = await openHome();
  const latest = row(page, 'Latest Films');
  await latest.getByLabel('Film 9').press('Enter');
  await page.getByRole('heading', { name: 'Film 9' }).waitFor();
  const asked = server.received.length;
  const hasAsked = (what: string) => server.received.slice(asked).some(({ path }) => path.includes(what));
  server.open({
    ...library,
    items: [...films, { ...films[9]!, Id: 'new', Name: 'Film 10', DateCreated: '2026-02-01' }],
  });
  server.tell('LibraryChanged', { ItemsAdded: ['new'] });
  await expect.poll(() => hasAsked('/UserViews')).toBe(true); // for the drawer
  expect(hasAsked('/Items/Latest')).toBe(false);

  await page.keyboard.press('Escape');
  await latest.getByLabel('Film 10').waitFor();
});

it('says when the libraries can not be had, and has them by itself once they can', async () => {
  const { page, server } = await openHome({ misbehaviour: { status: 500, at: '/UserViews' } });
  await page.getByText('Unable to load data.').waitFor();
  await page.getByRole('button', { name: 'Retry' }).click();
  server.misbehave({});
  await row(page, 'Libraries').getByLabel('Films').waitFor();
  await row(page, 'Latest Films').getByLabel('Film 9').waitFor();
});

it('keeps the place of the featured titles when they can not be had', async () => {
  const { page, server } = await openHome({ misbehaviour: { status: 500, at: '/Items/Latest' } });
  const retry = page.getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  const libraries = row(page, 'Libraries');
  const { y } = (await libraries.boundingBox())!;
  server.misbehave({});
  await retry.click();
  await row(page, 'Featured').getByText('Film 9').waitFor();
  expect((await libraries.boundingBox())!.y).toBe(y);
});

it('shows by a key what is new, also in a library that was empty', async () => {
  const { page, server, library } = await openHome({ isEmpty: true });
  await page.getByText('Looks like your library is empty').waitFor();
  server.open(library);
  await page.keyboard.press('F5');
  await row(page, 'Latest Films').getByLabel('Film 9').waitFor();
  expect(await page.getByText('Looks like your library is empty').isVisible()).toBe(false);
});

it('turns the featured titles by key and by finger, in both directions', async () => {
  const { page } = await openHome();
  const featured = page.getByRole('region', { name: 'Featured' });
  await featured.getByText('Film 9').waitFor();
  await featured.getByRole('button', { name: 'More info' }).press('ArrowRight');
  await featured.getByText('Film 8').waitFor();
  await swipe(page, -200);
  await featured.getByText('Film 7').waitFor();
  await swipe(page, 200);
  await featured.getByText('Film 8').waitFor();
  await swipe(page, 30);
  expect(await featured.getByText('Film 8').isVisible()).toBe(true);
});

it.each([
  ['a wide window', WIDE],
  ['an upright phone', { width: 390, height: 844 }],
])(
  'turns the featured titles of %s by mouse and touch pad, once for each movement, and presses nothing',
  async (_, size) => {
    const { page } = await openHome();
    await page.setViewportSize(size);
    const featured = page.getByRole('region', { name: 'Featured' });
    const shows = (name: string) => featured.getByRole('link', { name }).waitFor();
    await shows('Film 9');
    const play = await middleOf(featured.getByRole('button', { name: 'Play' }));
    const drag = async (right: number, down = 0) => {
      await page.mouse.move(play.x, play.y);
      await page.mouse.down();
      await page.mouse.move(play.x + right, play.y + down, { steps: 5 });
      await page.mouse.up();
    };
    await drag(-60);
    await shows('Film 8');
    await drag(60);
    await shows('Film 9');
    await drag(20); // ends on the button

    // As fast as a touch pad tells of one movement and its glide.
    const wheel = (deltaX: number, deltaY: number) =>
      page.evaluate(`for (let count = 0; count < 30; count++) {
      const event = new WheelEvent('wheel', { deltaX: ${deltaX}, deltaY: ${deltaY}, bubbles: true, cancelable: true });
      document.querySelector('[aria-label="Featured"]').dispatchEvent(event);
    }`);
    await wheel(20, 2);
    await shows('Film 8');
    await setTimeout(200); // a pause
    await wheel(10, 40);
    await setTimeout(200);
    await wheel(-20, 2);
    await shows('Film 9');
  },
);

it('leaves a featured title that a finger has drawn in where it is, for whoever comes back to it', async () => {
  const { page } = await openHome();
  await page.setViewportSize({ width: 390, height: 844 });
  const featured = page.getByRole('region', { name: 'Featured' });
  await featured.getByRole('link', { name: 'Film 9' }).waitFor();
  await touch(
    page,
    [300, 250, 200, 100].map(x => ({ x, y: 200 })),
  );
  const film = featured.getByRole('link', { name: 'Film 8' });
  await film.click();
  await film.waitFor({ state: 'hidden' });
  const places = page.evaluate<number[]>(`new Promise(resolve => {
    const it = document.querySelector('[aria-label="Featured"] a');
    const places = new Set();
    const look = () => {
      if (it.checkVisibility()) places.add(it.getBoundingClientRect().x);
      requestAnimationFrame(look);
    };
    look();
    setTimeout(() => resolve([...places]), 1500);
  })`);
  await page.goBack();
  expect(await places).toHaveLength(1);
});

it('turns a row by a finger that drifts, opens a menu below one that rests, and lets it draw a sheet back to its edge', async () => {
  const { page, server } = await openHome();
  await page.setViewportSize({ width: 1440, height: 1800 }); // a row that turns out empty moves nothing then
  const film = row(page, 'Latest Films').getByLabel('Film 9');
  await film.waitFor();
  await row(page, 'Featured').getByText('Film 9').waitFor();
  const asked = server.received.length;
  const { x, y } = await middleOf(row(page, 'Libraries').getByLabel('Films'));
  await touch(page, [
    { x, y },
    { x: x + 150, y: y + 110 },
  ]);
  await touch(page, [await middleOf(film)], { seconds: 1 });
  const dialog = page.getByRole('dialog');
  const draw = async (across: number, down: number) => {
    await expect.poll(() => dialog.evaluate(it => it.getAnimations().length)).toBe(0);
    const { x: left, y: top } = (await dialog.boundingBox())!;
    const way = [0, 0.1, 0.2, 1].map(part => ({ x: left + 60 + part * across, y: top + 10 + part * down }));
    await touch(page, way);
    await dialog.waitFor({ state: 'detached' });
  };
  await page.getByRole('menuitem', { name: 'Media Info' }).click();
  await draw(300, 0);
  await film.click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Media Info' }).click();
  await page.setViewportSize({ width: 390, height: 800 });
  await draw(0, 490);
  expect(server.received.slice(asked).filter(({ path }) => path.includes('/Items/Latest'))).toEqual([]);
});

it('takes a tap that bounces for one', async () => {
  const { page } = await openHome();
  const { x, y } = await middleOf(page.getByRole('button', { name: 'Account' }));
  const tap = () => page.touchscreen.tap(x, y);
  // The page is busy, so that it hears of both taps before the first click.
  const busy = page.evaluate(() => {
    for (const end = Date.now() + 300; Date.now() < end; );
  });
  await Promise.all([busy, tap(), setTimeout(50).then(tap)]);
  await setTimeout(600); // a later one is meant
  await page.getByRole('menuitem', { name: 'Settings' }).waitFor();
  await tap();
  await page.getByRole('menuitem', { name: 'Settings' }).waitFor({ state: 'detached' });
});

const row = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

/** The home page of somebody with ten films. */
async function openHome({ isEmpty = false, misbehaviour = {} as Misbehaviour } = {}) {
  const view = createItem('Films', {
    Name: 'Films',
    Type: 'CollectionFolder',
    CollectionType: 'movies',
    IsFolder: true,
  });
  const films = Array.from({ length: 10 }, (_, number) =>
    createItem(`Films/${number}`, {
      Name: `Film ${number}`,
      Type: 'Movie',
      MediaType: 'Video',
      IsFolder: false,
      ParentId: view.Id,
      RunTimeTicks: 1e10,
      DateCreated: `2026-01-0${number}T12:00:00.0000000Z`,
    }),
  );
  const library: Library = { ...EMPTY_LIBRARY, views: [view], items: films };
  const server = await startTestServer(isEmpty ? {} : { library });
  server.misbehave(misbehaviour);
  const page = await openSignedIn(server.address, { viewport: WIDE, hasTouch: true });
  await waitForHome(page);
  return { page, server, films, library };
}

async function stopAt(client: SampleClient, { Id, RunTimeTicks }: Item, share: number): Promise<void> {
  await client.ask('POST /Sessions/Playing/Stopped', { ItemId: Id, PositionTicks: Number(RunTimeTicks) * share });
}

/** How far things have moved that nobody touched, as the browser counts it. */
function readShifts(page: Page): Promise<number> {
  return page.evaluate<number>(`new Promise(resolve => {
    new PerformanceObserver(list => resolve(list.getEntries().reduce((sum, { value }) => sum + value, 0)))
      .observe({ type: 'layout-shift', buffered: true });
    setTimeout(resolve, 500, 0);
  })`);
}

const swipe = (page: Page, distance: number) =>
  touch(
    page,
    [0, 0.25, 0.5, 0.75, 1].map(share => ({ x: 900 + distance * share, y: 200 })),
  );

async function middleOf(card: Locator): Promise<{ x: number; y: number }> {
  const { x, y, width, height } = await vi.waitUntil(() => card.boundingBox(), 60_000); // the page may be laid out anew
  return { x: x + width / 2, y: y + height / 2 };
}

/** Moves a finger along the points. */
async function touch(page: Page, way: { x: number; y: number }[], { seconds = 0.1 } = {}): Promise<void> {
  const tools = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  for (const [index, point] of way.entries()) {
    const type = index === 0 ? 'touchStart' : 'touchMove';
    await tools.send('Input.dispatchTouchEvent', { type, touchPoints: [point], timestamp: start });
  }
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: start + seconds });
  await tools.detach();
}
