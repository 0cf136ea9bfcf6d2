import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../sample/library/createItem';
import { SampleClient } from '../sample/server/SampleClient';
import { openPage } from './openPage';
import { addServer } from './servers/addServer';
import { holdAnswers } from './servers/holdAnswers';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';
import { startApp } from './startApp';

const RESULTS = '[role=list][aria-label=Search] a[aria-label]';
const PEOPLE = ['Saltanat Reyes', 'Ada Salter'].map(Name =>
  createItem(Name, { Name, Type: 'Person', IsFolder: false }),
);
const FILMS = ['Salt', 'The Salt Lantern', 'Sixteen Winters', 'Moth & Marrow'].map(Name =>
  createItem(Name, {
    Name,
    Type: 'Movie',
    IsFolder: false,
    CanDelete: true,
    ParentId: 'films',
    People: PEOPLE.map(({ Id, Name }) => ({ Id, Name, Type: 'Actor' })),
  }),
);

it('shows the results of the last text only, however late the answers are', async () => {
  const { page, server, field } = await openSearch();
  const everShown = await noteResults(page);
  const answer = holdAnswers(server, '/Items');
  await field.pressSequentially('s');
  await expect.poll(readSearches).toEqual(['s']);
  await field.pressSequentially('alt');
  await expect.poll(readSearches).toEqual(['s', 'salt']);
  await field.pressSequentially(' lan', { delay: 50 });
  await expect.poll(readSearches).toEqual(['s', 'salt', 'salt lan']);
  answer();
  await page.getByRole('link', { name: 'The Salt Lantern' }).first().waitFor();
  expect(await everShown()).toEqual(['The Salt Lantern']);

  function readSearches() {
    return server.received.flatMap(({ path }) => new URLSearchParams(path.split('?')[1]).get('searchTerm') ?? []);
  }
});

it('leads from the search bar to a result and back by keys alone', async () => {
  const { page, field } = await openSearch();
  await field.press('w');
  await page.keyboard.type('inter');
  await page.keyboard.press('Enter');
  await expect.poll(() => readFocused(page)).toBe('Sixteen Winters');
  await page.keyboard.press('Enter');
  await page.getByRole('textbox', { name: 'Search Everywhere...' }).and(page.locator('[value=""]')).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(() => readFocused(page)).toBe('Sixteen Winters');
  expect(await field.inputValue()).toBe('winter');
  await page.keyboard.press('Escape');
  await expect.poll(() => field.inputValue()).toBe('');
});

it('takes out what another app deletes, and leaves the focus where it is', async () => {
  const { page, server, field } = await openSearch();
  await field.fill('salt');
  await field.press('Enter');
  await expect.poll(() => readFocused(page)).toBe('Salt');
  await page.keyboard.press('ArrowRight');
  const other = new SampleClient(server.address, 'other');
  await other.signIn();
  await other.ask(`DELETE /Items/${FILMS[0]!.Id}`);
  await page.getByRole('link', { name: 'Salt', exact: true }).first().waitFor({ state: 'detached' });
  expect(await readFocused(page)).toBe('The Salt Lantern');
});

it('finds people by a remote control', async () => {
  const { page } = await openSearch('--tv');
  await page.getByRole('link', { name: 'Search' }).press('Enter');
  await expect.poll(() => readFocused(page)).toBe('Search Everywhere...');
  await page.keyboard.press('Enter');
  await page.keyboard.type('salt');
  expect(await page.getByText('No Results').count()).toBe(0); // nobody has asked yet
  await page.keyboard.press('ArrowDown'); // nor needs to, once the text is left
  await page.getByRole('link', { name: 'Salt', exact: true }).first().waitFor();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect.poll(() => readFocused(page)).toBe('Salt');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowUp');
  expect(await readFocused(page)).toBe('Movies'); // the chosen kind, not the nearest
  while ((await readFocused(page)) !== 'People') await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  const readResults = () =>
    page.evaluate(`Array.from(document.querySelectorAll('${RESULTS}'), card => card.ariaLabel)`);
  await expect.poll(readResults).toEqual(['Ada Salter', 'Saltanat Reyes']);
  await page.keyboard.press('ArrowDown');
  await expect.poll(() => readFocused(page)).toBe('Saltanat Reyes');
  await page.getByRole('link', { name: 'Search' }).press('Enter'); // for something else
  await expect.poll(() => readFocused(page)).toBe('Search Everywhere...');
});

async function openSearch(...args: string[]) {
  const server = await startTestServer();
  server.open({ ...EMPTY_LIBRARY, items: FILMS, people: PEOPLE });
  const page = await openPage();
  await page.goto(await startApp(...args));
  await addServer(page, server.address);
  const otherWay = page.getByRole('button', { name: 'Login with username/password' }); // on a television
  await otherWay
    .or(page.getByRole('textbox', { name: 'Username' }))
    .first()
    .waitFor();
  if (await otherWay.isVisible()) await otherWay.click();
  await signIn(page);
  return { page, server, field: page.getByRole('textbox', { name: 'Search Everywhere...' }) };
}

/** Starts to collect the names of all results that stand on the page, if only for a moment. */
async function noteResults(page: Page): Promise<() => Promise<string[]>> {
  await page.evaluate(`{
    const found = (window.found = new Set());
    const look = () => {
      for (const { ariaLabel } of document.querySelectorAll('${RESULTS}')) found.add(ariaLabel);
    };
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true, characterData: true });
  }`);
  return () => page.evaluate('[...window.found]');
}

/** The name of what has the focus. */
const readFocused = (page: Page) =>
  page.evaluate<string>(
    '(element => element.ariaLabel ?? (element.labels?.[0] ?? element).innerText)(document.activeElement)',
  );
