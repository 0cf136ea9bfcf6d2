import type { Page } from 'playwright-core';
import { serveComponents } from '../components/serveComponents';
import { albumPages } from './albumPages';
import { bookPages } from './bookPages';
import { castPages } from './castPages';
import { downloadPages } from './downloadPages';
import { itemPages } from './itemPages';
import { libraryPages } from './libraryPages';
import type { PageToShow } from './PageToShow';
import { playerPages } from './playerPages';
import { requestPages } from './requestPages';
import { searchPages } from './searchPages';
import { serverPages } from './serverPages';
import { settingsPages } from './settingsPages';
import { traktPages } from './traktPages';

/** Every page of the app, in the order in which a user meets them. */
export const PAGES: PageToShow[] = [
  ...serverPages,
  ...libraryPages,
  ...itemPages,
  ...albumPages,
  ...requestPages,
  ...searchPages,
  ...downloadPages,
  ...settingsPages,
  ...playerPages,
  ...castPages,
  ...bookPages,
  ...traktPages,
  { name: 'frame', location: '', serve: () => findFrame('/'), prepare: waitForLibrary },
  {
    name: 'frame-menu',
    location: '',
    serve: () => findFrame('/library/films'),
    async prepare(page) {
      await waitForLibrary(page);
      await page.getByTitle('Account Menu').click();
    },
  },
  { name: 'not-found', location: '', serve: () => findFrame('/nowhere'), prepare: waitForTrouble },
  { name: 'components', location: '', serve: findComponents, prepare: showWhole },
];

let served: ReturnType<typeof serveComponents> | undefined;
const serve = () => (served ??= serveComponents()); // one for all devices

async function findComponents(): Promise<string> {
  return (await serve()).components;
}

/** The frame of a signed-in user around a page that stands in for the real one. */
async function findFrame(location: string): Promise<string> {
  return `${(await serve()).frame}&at=${location}`;
}

async function waitForLibrary(page: Page): Promise<void> {
  await page.getByRole('heading', { level: 1 }).waitFor({ timeout: 180_000 });
}

async function waitForTrouble(page: Page): Promise<void> {
  await page.getByRole('heading', { name: 'Not found' }).waitFor({ timeout: 180_000 });
}

async function showWhole(page: Page): Promise<void> {
  await page.getByRole('heading', { name: 'Pictures behind words' }).waitFor({ timeout: 180_000 });
  const { width, height } = (await page.locator('body').boundingBox())!;
  await page.setViewportSize({ width, height: Math.ceil(height) });
}
