import type { Page } from 'playwright-core';
import { serveComponents } from '../components/serveComponents';

export type PageToShow = {
  /** Its pictures are called after it. */
  name: string;
  location: string;
  /** Gives the address where it isn't a page of the app. */
  serve?(): Promise<string>;
  /** What a user does there first. It ends when the page has all that its picture needs. */
  prepare?(page: Page): Promise<void>;
};

/** Every page of the app, in the order in which a user meets them. */
export const PAGES: PageToShow[] = [
  {
    name: 'first',
    location: '/',
    prepare: page => page.getByRole('img', { name: 'Ready' }).nth(1).waitFor(),
  },
  { name: 'components', location: '', serve: findComponents, prepare: showWhole },
];

let components: ReturnType<typeof serveComponents> | undefined;

async function findComponents(): Promise<string> {
  components ??= serveComponents(); // one for all devices
  return (await components).address;
}

async function showWhole(page: Page): Promise<void> {
  await page.getByRole('heading', { name: 'Pictures behind words' }).waitFor({ timeout: 180_000 });
  const { width, height } = (await page.locator('body').boundingBox())!;
  await page.setViewportSize({ width, height: Math.ceil(height) });
}
