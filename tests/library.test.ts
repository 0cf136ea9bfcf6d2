import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../sample/library/createItem';
import { SampleClient } from '../sample/server/SampleClient';
import { startSample } from '../sample/server/startSample';
import { openSignedIn } from './servers/openSignedIn';

const FILMS = 100;
const VIEW = createItem('Views/Films', {
  Name: 'Films',
  Type: 'CollectionFolder',
  CollectionType: 'movies',
  IsFolder: true,
});
const PLAYLISTS = createItem('Views/Playlists', {
  Name: 'Playlists',
  Type: 'UserView',
  CollectionType: 'playlists',
  IsFolder: true,
});
const film = (name: string) =>
  createItem(`Films/${name}`, { Name: name, Type: 'Movie', IsFolder: false, ParentId: VIEW.Id, CanDelete: true });

it('finds, sorts and loads on with the keys alone, and is as it was when the user comes back', async () => {
  const { page } = await openFilms();
  await page.getByRole('link', { name: 'Film 001' }).first().waitFor();
  await expect.poll(() => readFocused(page)).toBe('Film 001');
  await press(page, 'ArrowUp', 'Show search menu');
  await page.keyboard.press('Enter');
  await press(page, 'ArrowDown', 'Title');
  await page.keyboard.type('film 0');
  await page.keyboard.press('Enter');
  await page.getByText('99', { exact: true }).waitFor();

  await press(page, 'ArrowUp', 'Sort');
  await page.keyboard.press('Enter');
  await press(page, 'ArrowDown', 'Name');
  await page.keyboard.press('Enter');
  await press(page, 'ArrowDown', 'Descending');
  await page.keyboard.press('Enter');
  await page.getByRole('link', { name: 'Film 099' }).first().waitFor();

  await press(page, 'ArrowDown', 'Film 049'); // of the second page of answers
  await page.keyboard.press('Enter');
  await page.getByRole('list', { name: 'Films' }).waitFor({ state: 'hidden' });
  await page.keyboard.press('Escape');
  await page.getByRole('list', { name: 'Films' }).waitFor();
  expect(await readFocused(page)).toBe('Film 049');
});

it('says what is missing, and tries again when asked to', async () => {
  const { page, server } = await openFilms();
  await page.getByRole('link', { name: 'Film 001' }).first().waitFor();
  await page.getByRole('button', { name: 'Show search menu' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('A book');
  server.misbehave({ status: 500, at: '/Items' });
  await page.getByRole('button', { name: 'Apply' }).click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await page.getByText('Something went wrong').waitFor();
  server.misbehave({});
  await retry.click();
  await page.getByText('Could not find anything that meets your search criteria.').waitFor();
  await page.getByRole('button', { name: 'Reset' }).click();
  await page.getByRole('link', { name: 'Film 001' }).first().waitFor();
});

it('shows what comes into the library and what goes, also when that happened while it was hidden', async () => {
  const { page, server, library } = await openFilms();
  await page.getByText('100', { exact: true }).waitFor();
  const change = (items: typeof library.items) => {
    server.open({ ...library, items });
    server.tell('LibraryChanged', { ItemsAdded: [], ItemsRemoved: [], ItemsUpdated: [] });
  };
  change([film('Arrival'), ...library.items]);
  await page.getByRole('link', { name: 'Arrival' }).first().waitFor();
  await page.getByText('101', { exact: true }).waitFor();
  await expect.poll(() => readFocused(page)).toBe('Film 001');

  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'Film 001' }).waitFor();
  change(library.items);
  await page.keyboard.press('Escape');
  await page.getByText('100', { exact: true }).waitFor();
  await expect.poll(() => page.getByRole('link', { name: 'Arrival' }).count()).toBe(0);

  server.open({ ...library, views: [...library.views, { ...VIEW, Id: 'new', Name: 'Attic' }] });
  await page.keyboard.press('F5');
  await page.getByRole('link', { name: 'Attic' }).first().waitFor();
});

it('shows a playlist as its owner has arranged it, and lets them take a title out', async () => {
  const { page, server, library } = await openFilms();
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  const Ids = [7, 2, 5, 2].map(index => library.items[index]!.Id);
  await other.ask('POST /Playlists', { Name: 'Evening', Ids });
  await page.getByRole('link', { name: 'Playlists' }).first().press('Enter');
  await page.getByRole('link', { name: 'Evening' }).first().press('Enter');
  const films = page.getByRole('list', { name: 'Evening' }).getByRole('listitem');
  await films.nth(3).waitFor();
  const names = async () => (await films.allInnerTexts()).map(text => text.slice(-8));
  expect(await names()).toEqual(['Film 008', 'Film 003', 'Film 006', 'Film 003']);

  await films
    .nth(1)
    .getByRole('link')
    .first()
    .click({ button: 'right', position: { x: 12, y: 12 } });
  expect(await page.getByRole('menuitem', { name: 'Delete from library' }).count()).toBe(0);
  await page.getByRole('menuitem', { name: 'Remove from playlist' }).click();
  await expect.poll(names).toEqual(['Film 008', 'Film 006', 'Film 003']);
});

it('ends below the button to its top, also when the user comes back', async () => {
  const { page } = await openFilms();
  await page.setViewportSize({ width: 390, height: 844 }); // where a card stands in that corner
  const last = page.getByRole('link', { name: 'Film 100' }).last();
  const readGap = async () => {
    const [button, words] = [
      await page.getByRole('button', { name: 'Scroll to top' }).boundingBox(),
      await last.boundingBox(),
    ];
    return button!.y - words!.y - words!.height;
  };
  await page.getByRole('link', { name: 'Film 001' }).first().waitFor();
  await page.locator('main:visible').evaluate(main => main.scrollTo(0, main.scrollHeight));
  await last.waitFor();
  expect(await readGap()).toBeGreaterThanOrEqual(0);

  await last.click();
  await page.getByRole('heading', { name: 'Film 100' }).waitFor();
  await page.keyboard.press('Escape');
  await last.waitFor();
  expect(await readGap()).toBeGreaterThanOrEqual(0);
});

/** The page of a library with more films than are asked for at once. */
async function openFilms() {
  const items = Array.from({ length: FILMS }, (_, index) => film(`Film ${String(index + 1).padStart(3, '0')}`));
  const library = { ...EMPTY_LIBRARY, views: [VIEW, PLAYLISTS], items };
  const server = await startSample({ library });
  onTestFinished(server.stop);
  const page = await openSignedIn(server.address);
  await expect.poll(() => readFocused(page)).toContain('Play'); // the home page would take the focus back until then
  await page.getByRole('link', { name: 'Films' }).first().press('Enter');
  return { page, server, library };
}

const readFocused = (page: Page) =>
  page.evaluate<string>(
    '(e => e.ariaLabel || e.labels?.[0]?.innerText || e.innerText.replace(/[^\\x20-\\x7e]/g, ""))(document.activeElement)',
  );

const MOST_STEPS = 60;

/** Presses the key until the control with this name has the focus. */
async function press(page: Page, key: string, wanted: string): Promise<void> {
  for (let steps = 0; steps < MOST_STEPS && (await readFocused(page)).trim() !== wanted; steps++) {
    await page.keyboard.press(key);
  }
  expect((await readFocused(page)).trim()).toBe(wanted);
}
